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

/// The mixer's volumes for a switch, in decibels.
namespace MelodaneParams {
inline constexpr float VolumeNormal = 0;
inline constexpr float VolumeOff = -80;
}  // namespace MelodaneParams

/// Plays sounds and music by their ids, and keeps the player's settings of the mixer.
class Melodane final : public Core::InitializableInstance, public Core::SingletonOf<Melodane> {
public:
    Engine::Task<> InitializeAsync();

    /// An unknown id is logged and gives an empty handle; an empty one plays nothing.
    AudioSourceHandler Play(const AudioId& audioId, bool loop = false) { return Play(audioId, 0, loop); }
    /// A delay alone would be taken for `loop`.
    template <class Other>
        requires(!std::same_as<Other, bool>)
    AudioSourceHandler Play(const AudioId& audioId, Other delay) = delete;
    /// After so many seconds.
    AudioSourceHandler Play(const AudioId& audioId, float delay, bool loop);

    /// Empty before everything is loaded.
    static Engine::Ref<Engine::AudioMixer> AudioMixer();
    Engine::Ref<AudioConfig> GetAudioConfig(const AudioId& audioId) const { return Configs().Get(audioId); }
    bool IsAudioConfigExists(const AudioId& audioId) const { return Configs().Contains(audioId); }
    Engine::Ref<AudioBusConfig> GetAudioBusConfig(const AudioId& audioId) const { return Configs().GetBus(audioId); }
    bool IsAudioBusConfigExists(const AudioId& audioId) const { return Configs().ContainsBus(audioId); }

    // The mixer's parameters by name. What is set lasts beyond a restart, until it is cleared.
    void SetExposedParameter(const std::string& parameterName, float value);
    /// What was saved, not what the mixer has by itself.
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
