#pragma once

#include "engine/objects/Own.h"
#include "framework/audio/AudioSourceHandler.h"
#include "framework/audio/ConfigCache.h"
#include "framework/audio/MelodanePersistentData.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"

#include <concepts>
#include <optional>
#include <string>

namespace Orvex::MelodaneSystem {

/// Mixer volumes for on and off, in decibels.
namespace MelodaneParams {
inline constexpr float VolumeNormal = 0;
inline constexpr float VolumeOff = -80;
}  // namespace MelodaneParams

/// Plays sounds and music by id, and keeps the player's mixer settings.
class Melodane final : public Core::InitializableInstance, public Core::SingletonOf<Melodane> {
public:
    Engine::Task<> InitializeAsync();

    /// Returns an empty handle if the id is empty, or unknown, which is also logged.
    AudioSourceHandler Play(const AudioId& audioId, bool loop = false) { return Play(audioId, 0, loop); }
    /// Deleted because a delay alone would be taken for `loop`.
    template <class Other>
        requires(!std::same_as<Other, bool>)
    AudioSourceHandler Play(const AudioId& audioId, Other delay) = delete;
    /// `delay` is in seconds.
    AudioSourceHandler Play(const AudioId& audioId, float delay, bool loop);

    /// Null until everything is loaded.
    static Engine::Ref<Engine::AudioMixer> AudioMixer();
    Engine::Ref<AudioConfig> GetAudioConfig(const AudioId& audioId) const { return Configs().Get(audioId); }
    bool IsAudioConfigExists(const AudioId& audioId) const { return Configs().Contains(audioId); }
    Engine::Ref<AudioBusConfig> GetAudioBusConfig(const AudioId& audioId) const { return Configs().GetBus(audioId); }
    bool IsAudioBusConfigExists(const AudioId& audioId) const { return Configs().ContainsBus(audioId); }

    // The mixer's parameters by name. Values that are set are saved, and apply after a restart too, until they are
    // cleared.
    void SetExposedParameter(const std::string& parameterName, float value);
    /// Returns the saved value, not the mixer's own default.
    std::optional<float> TryGetExposedParameter(const std::string& parameterName) const;
    void ClearExposedParameter(const std::string& parameterName);

private:
    Engine::Task<> LoadAsync();
    const ConfigCache& Configs() const;
    void ApplySavedParameters();

    Engine::Own<ConfigCache> configCache;
    Engine::Ref<MelodanePersistentDataProvider> provider;
};

}  // namespace Orvex::MelodaneSystem
