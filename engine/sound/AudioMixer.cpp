#include "engine/sound/AudioMixer.h"

#include <algorithm>
#include <cmath>

namespace Engine {

float AudioMixerGroup::Gain() const {
    constexpr float Silence = -80;
    const float own = Volume() <= Silence ? 0 : std::pow(10.0f, Volume() / 20);
    return parent ? own * parent->Gain() : own;
}

std::optional<float> AudioMixer::Parameter(std::string_view name) const {
    const auto* group = FindGroup(name);
    return group ? std::optional(group->Volume()) : std::nullopt;
}

bool AudioMixer::SetParameter(std::string_view name, float decibels) {
    auto* group = FindGroup(name);
    if (group) group->SetVolume(decibels);
    return group;
}

bool AudioMixer::ClearParameter(std::string_view name) {
    auto* group = FindGroup(name);
    if (group) group->SetVolume({});
    return group;
}

AudioMixerGroup* AudioMixer::FindGroup(std::string_view parameter) const {
    const auto found = std::ranges::find_if(
        groups, [&](const auto& group) { return !parameter.empty() && group->Parameter() == parameter; });
    return found == groups.end() ? nullptr : found->Get();
}

}  // namespace Engine
