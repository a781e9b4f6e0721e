#pragma once

#include "engine/assets/Asset.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioMixer.h"
#include "framework/audio/AudioId.h"
#include "framework/containers/SerializableNullable.h"

#include <vector>

#include <boost/describe.hpp>

namespace Orvex::MelodaneSystem {

/// How a source plays. Only `Pitch` and `StereoPan` take effect: the engine has no counterpart to the rest.
struct AudioSourceSettings {
    bool BypassEffects = false;
    bool BypassListenerEffects = false;
    bool BypassReverbZones = false;
    int Priority = 128;
    float Pitch = 1;
    float StereoPan = 0;
    float SpatialBlend = 0;
    float ReverbZoneMix = 1;
};
BOOST_DESCRIBE_STRUCT(
    AudioSourceSettings, (),
    (BypassEffects, BypassListenerEffects, BypassReverbZones, Priority, Pitch, StereoPan, SpatialBlend, ReverbZoneMix))

/// One take of a sound.
class IAudioConfigData {
public:
    using OptionalSettings = Grimcase::SerializableNullable<AudioSourceSettings>;

    virtual ~IAudioConfigData() = default;
    virtual Engine::Ref<Engine::AudioClip> Clip() const = 0;
    virtual float Volume() const = 0;
    virtual const OptionalSettings& Settings() const = 0;
};

/// An alternative take of a sound, so that repetition doesn't tire. Its own volume is ignored.
class AudioVariantConfig final : public Engine::Asset, public IAudioConfigData {
public:
    Engine::Ref<Engine::AudioClip> Clip() const override { return clip; }
    float Volume() const override { return volume; }
    const OptionalSettings& Settings() const override { return settings; }

private:
    Engine::OptionalRef<Engine::AudioClip> clip;
    float volume = 1;
    OptionalSettings settings;

    BOOST_DESCRIBE_CLASS(AudioVariantConfig, (Engine::Asset), (), (), (clip, volume, settings))
};

/// A sound or a piece of music.
class AudioConfig : public Engine::Asset, public IAudioConfigData {
public:
    const MelodaneSystem::AudioId& AudioId() const { return audioId; }
    Engine::Ref<Engine::AudioClip> Clip() const override { return clip; }
    /// Also applies to the variants.
    float Volume() const override { return volume; }
    /// Ignored if there are no variants.
    const OptionalSettings& Settings() const override { return settings; }
    const std::vector<Engine::Ref<AudioVariantConfig>>& Variants() const { return variants; }

private:
    MelodaneSystem::AudioId audioId;
    Engine::OptionalRef<Engine::AudioClip> clip;
    float volume = 1;
    OptionalSettings settings;
    std::vector<Engine::Ref<AudioVariantConfig>> variants;

    BOOST_DESCRIBE_CLASS(AudioConfig, (Engine::Asset), (), (), (audioId, clip, volume, settings, variants))
};

/// The sounds that go through one group of the mixer.
class AudioBusConfig final : public Engine::Asset {
public:
    Engine::Ref<Engine::AudioMixerGroup> MixerGroup() const { return mixerGroup; }
    const std::vector<Engine::Ref<AudioConfig>>& Configs() const { return configs; }

private:
    Engine::OptionalRef<Engine::AudioMixerGroup> mixerGroup;
    std::vector<Engine::Ref<AudioConfig>> configs;

    BOOST_DESCRIBE_CLASS(AudioBusConfig, (Engine::Asset), (), (), (mixerGroup, configs))
};

class MelodaneConfig final : public Engine::Asset {
public:
    Engine::Ref<Engine::AudioMixer> AudioMixer() const { return audioMixer; }
    const std::vector<Engine::Ref<AudioBusConfig>>& AudioBuses() const { return audioBuses; }

private:
    Engine::OptionalRef<Engine::AudioMixer> audioMixer;
    std::vector<Engine::Ref<AudioBusConfig>> audioBuses;

    BOOST_DESCRIBE_CLASS(MelodaneConfig, (Engine::Asset), (), (), (audioMixer, audioBuses))
};

}  // namespace Orvex::MelodaneSystem
