#include "engine/motion/AnimatorPose.h"

#include "engine/frame/Log.h"
#include "engine/scene/RectTransform.h"

#include <algorithm>

namespace Engine::Detail {

AnimatorPose::AnimatorPose(const AnimatorStates& states, const GameObject& root) {
    for (const auto& state : states.states) {
        for (const auto& track : state.tracks) AddChannels(track, root);
    }
}

void AnimatorPose::AddChannels(const AnimatorTrack& track, const GameObject& root) {
    const auto* object = track.object.empty() ? &root : root.Find(track.object);
    if (!object) {
        Log::Error("The animator of \"" + root.Name() + "\" finds no \"" + track.object + "\" below it");
        return;
    }
    for (const auto property : {Property::Position, Property::Rotation, Property::Scale, Property::Active}) {
        const auto isThis = [&](const Channel& channel) {
            return channel.property == property && channel.name == track.object;
        };
        if (!Has(track, property) || std::ranges::any_of(channels, isThis)) continue;
        auto& channel = channels.emplace_back(track.object, Ref(const_cast<GameObject*>(object)), property);
        channel.rest = Read(channel);
        channel.seen = Sample(channel, 0);
    }
}

void AnimatorPose::Enter(const AnimatorState& state) {
    fade = state.fade;
    for (auto& channel : channels) {
        channel.before = channel.seen;
        const auto track = std::ranges::find_if(state.tracks, [&](const AnimatorTrack& track) {
            return track.object == channel.name && Has(track, channel.property);
        });
        channel.track = track == state.tracks.end() ? nullptr : &*track;
    }
}

void AnimatorPose::Show(float time, float shown) {
    for (auto& channel : channels) {
        if (!channel.object) continue;
        channel.seen = Sample(channel, time);
        if (shown < fade) channel.seen = glm::mix(channel.before, channel.seen, Eased(Ease::InOutSine, shown / fade));
        Write(channel);
    }
}

bool AnimatorPose::Has(const AnimatorTrack& track, Property property) {
    switch (property) {
        case Property::Position:
            return !track.position.empty();
        case Property::Rotation:
            return !track.rotation.empty();
        case Property::Scale:
            return !track.scale.empty();
        case Property::Active:
            return !track.active.empty();
    }
    return false;
}

/// What the present state does to it; without a track, nothing.
glm::vec4 AnimatorPose::Sample(const Channel& channel, float time) {
    const auto* track = channel.track;
    switch (channel.property) {
        case Property::Position:
            return track ? glm::vec4(ValueAt(track->position, time), 0) : glm::vec4(0);
        case Property::Rotation:
            return track ? glm::vec4(ValueAt(track->rotation, time), 0) : glm::vec4(0);
        case Property::Scale:
            return track ? glm::vec4(ValueAt(track->scale, time), 1) : glm::vec4(1);
        case Property::Active:
            return track ? glm::vec4(ValueAt(track->active, time)) : channel.rest;
    }
    return {};
}

glm::vec4 AnimatorPose::Read(const Channel& channel) {
    const auto& place = channel.object->GetTransform();
    switch (channel.property) {
        case Property::Position:
            if (const auto* rect = channel.object->GetRect())
                return {rect->AnchoredPosition(), place.LocalPosition().z, 0};
            return {place.LocalPosition(), 0};
        case Property::Rotation:
            return {place.LocalEulerAngles(), 0};
        case Property::Scale:
            return {place.LocalScale(), 1};
        case Property::Active:
            return glm::vec4(channel.object->IsActive());
    }
    return {};
}

void AnimatorPose::Write(const Channel& channel) {
    auto& place = channel.object->GetTransform();
    switch (channel.property) {
        case Property::Position: {
            const glm::vec3 position(channel.rest + channel.seen);
            if (auto* rect = channel.object->GetRect()) return rect->SetAnchoredPosition(position);
            return place.SetLocalPosition(position);
        }
        case Property::Rotation:
            return place.SetLocalEulerAngles(glm::vec3(channel.rest + channel.seen));
        case Property::Scale:
            return place.SetLocalScale(glm::vec3(channel.rest * channel.seen));
        case Property::Active:
            return channel.object->SetActive(channel.seen.x > 0.5f);
    }
}

}  // namespace Engine::Detail
