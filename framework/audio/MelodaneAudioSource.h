#pragma once

#include "engine/scene/Component.h"
#include "framework/audio/AudioConfig.h"
#include "framework/audio/AudioSourceHandler.h"
#include "framework/core/SingletonInstance.h"

namespace Orvex::MelodaneSystem {

/// The parent of everything that is playing. It survives scene changes, so that music plays on.
class MelodaneAudioSource final : public Engine::Component, public Core::SingletonOf<MelodaneAudioSource> {
public:
    static Engine::Ref<MelodaneAudioSource> FindSingleton();

    AudioSourceHandler PlayAudio(const AudioConfig& config, const AudioBusConfig& busConfig, float delay, bool loop);

private:
    Engine::Ref<Engine::AudioSource> CreateAudioSource(
        const AudioConfig& config, const AudioBusConfig& busConfig, bool loop);
};

}  // namespace Orvex::MelodaneSystem
