#include "engine/sound/AudioClip.h"

#include "engine/files/WholeFile.h"

namespace Engine {

Own<Asset> ReadAudioClip(const std::filesystem::path& file, const std::string& key) {
    return Make<AudioClip>(ReadWholeFile(file).value_or(""), key);
}

}  // namespace Engine
