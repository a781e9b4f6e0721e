#include "engine/sound/AudioClip.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Log.h"

namespace Engine {

Own<Asset> ReadAudioClip(const std::filesystem::path& file, const std::string& key) {
    return Make<AudioClip>(ReadWholeFile(file).value_or(""), key);
}

template <>
void ReadField(OptionalRef<AudioClip>& clip, const JsonValue& json, const FieldPlace& place) {
    clip = {};
    Log::Guard([&] { Detail::ReadReference(clip, json, place); });
}

}  // namespace Engine
