#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <boost/describe.hpp>

namespace Engine {

/// What several sources have in common: a loudness in decibels, on top of that of the group above.
class AudioMixerGroup final : public Asset {
public:
    /// The factor by which its sounds are louder or softer. From -80 decibels down there is silence.
    float Gain() const;

    /// As the mixer's file has it, or as it was set since.
    float Volume() const { return changed.value_or(volume); }
    void SetVolume(std::optional<float> decibels) { changed = decibels; }
    /// The name by which the mixer's users reach the volume; empty when they can't.
    const std::string& Parameter() const { return parameter; }

private:
    OptionalRef<AudioMixerGroup> parent;
    std::string parameter;
    float volume = 0;
    std::optional<float> changed;

    BOOST_DESCRIBE_CLASS(AudioMixerGroup, (Asset), (), (), (parent, parameter, volume))
};

/// The groups through which all sounds go, with their parameters by name.
class AudioMixer final : public Asset {
public:
    /// A parameter's value in decibels; nothing when no group offers it.
    std::optional<float> Parameter(std::string_view name) const;
    /// False when no group offers it.
    bool SetParameter(std::string_view name, float decibels);
    /// Back to what the file says. False when no group offers it.
    bool ClearParameter(std::string_view name);

private:
    AudioMixerGroup* Find(std::string_view parameter) const;

    std::vector<Ref<AudioMixerGroup>> groups;

    BOOST_DESCRIBE_CLASS(AudioMixer, (Asset), (), (), (groups))
};

}  // namespace Engine
