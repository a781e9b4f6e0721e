#pragma once

#include "engine/assets/Asset.h"
#include "engine/fields/Fields.h"
#include "engine/objects/Own.h"
#include "engine/sound/SoundFile.h"

#include <filesystem>
#include <memory>
#include <string>
#include <utility>

namespace Engine {

/// A sound or a piece of music that an `AudioSource` can play.
class AudioClip final : public Asset {
public:
    AudioClip(std::string bytes, const std::string& name)
        : file(std::make_shared<const SoundFile>(std::move(bytes), name)) {}

    double Seconds() const { return file->Seconds(); }
    const std::shared_ptr<const SoundFile>& File() const { return file; }

private:
    std::shared_ptr<const SoundFile> file;
};

Own<Asset> ReadAudioClip(const std::filesystem::path& file, const std::string& key);

/// A clip that can't be found or read is logged and left null: the game goes on without it.
template <>
void ReadField(OptionalRef<AudioClip>& clip, const JsonValue& json, const FieldPlace& place);

}  // namespace Engine
