#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <boost/describe.hpp>

namespace Engine {

/// A volume shared by several sources, in decibels, on top of the parent group's volume.
class AudioMixerGroup final : public Asset {
public:
    /// The linear factor for the volume of this group's sounds, including its parents. 0 at -80 decibels and below.
    float Gain() const;

    /// In decibels. Comes from the mixer's file unless `SetVolume` has overridden it; an empty value ends the override.
    float Volume() const { return volumeOverride.value_or(volume); }
    void SetVolume(std::optional<float> decibels) { volumeOverride = decibels; }
    /// The name that gives access to the volume through `AudioMixer`; empty if there is none.
    const std::string& Parameter() const { return parameter; }

private:
    OptionalRef<AudioMixerGroup> parent;
    std::string parameter;
    float volume = 0;
    std::optional<float> volumeOverride;

    BOOST_DESCRIBE_CLASS(AudioMixerGroup, (Asset), (), (), (parent, parameter, volume))
};

/// The mixer groups of all sounds, with access to their volumes by parameter name.
class AudioMixer final : public Asset {
public:
    /// Returns a group's volume in decibels; empty if no group has this parameter.
    std::optional<float> Parameter(std::string_view name) const;
    /// Returns false if no group has this parameter.
    bool SetParameter(std::string_view name, float decibels);
    /// Restores the file's value. Returns false if no group has this parameter.
    bool ClearParameter(std::string_view name);

private:
    AudioMixerGroup* FindGroup(std::string_view parameter) const;

    std::vector<Ref<AudioMixerGroup>> groups;

    BOOST_DESCRIBE_CLASS(AudioMixer, (Asset), (), (), (groups))
};

}  // namespace Engine
