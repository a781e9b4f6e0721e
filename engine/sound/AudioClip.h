#pragma once

#include "engine/objects/Object.h"
#include "engine/sound/SoundFile.h"

#include <memory>
#include <string>
#include <utility>

namespace Engine {

/// A sound or a tune that sources can play.
class AudioClip : public Object {
public:
    AudioClip(std::string bytes, const std::string& name)
        : file(std::make_shared<const SoundFile>(std::move(bytes), name)) {}

    double Seconds() const { return file->Seconds(); }
    const std::shared_ptr<const SoundFile>& File() const { return file; }

private:
    std::shared_ptr<const SoundFile> file;
};

}  // namespace Engine
