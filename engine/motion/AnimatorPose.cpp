/*
 * Applies animator states to objects through channels, one for each pair of object name and
 * property that a track in one of the states animates. The constructor creates them and reads
 * their rest values, `Enter` ties them to the tracks of a new state, and `Show` samples, blends
 * and writes them. Samples are mostly offsets or factors relative to the rest value, so a channel
 * without a track in the current state returns to rest. `Enter` must come before `Show`, since it
 * sets the fade and the values to blend from.
 */
#include "engine/motion/AnimatorPose.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Image.h"
#include "engine/drawing/Figure.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/frame/Log.h"
#include "engine/scene/RectTransform.h"

#include <algorithm>

namespace Engine::Detail {
namespace {

/// Calls `use` with the object's graphic on a canvas or its sprite renderer in the world, if there is one.
void WithPicture(const GameObject& object, auto use) {
    if (const auto graphic = object.GetComponent<Graphic>()) {
        use(*graphic);
    } else if (const auto renderer = object.GetComponent<SpriteRenderer>()) {
        use(*renderer);
    }
}

/// The same, but only for components that show a sprite.
void WithSprite(const GameObject& object, auto use) {
    if (const auto image = object.GetComponent<Image>()) {
        use(*image);
    } else if (const auto renderer = object.GetComponent<SpriteRenderer>()) {
        use(*renderer);
    }
}

float GetAlpha(const GameObject& object) {
    if (const auto group = object.GetComponent<CanvasGroup>()) return group->Alpha();
    float alpha = 1;
    WithPicture(object, [&](const auto& picture) { alpha = picture.Alpha(); });
    return alpha;
}

// Must choose its target in the same order as `GetAlpha`, or the rest value of one component would
// be written to another.
void SetAlpha(const GameObject& object, float alpha) {
    if (const auto group = object.GetComponent<CanvasGroup>()) return group->SetAlpha(alpha);
    WithPicture(object, [&](auto& picture) { picture.SetAlpha(alpha); });
}

glm::vec4 GetColor(const GameObject& object) {
    if (const auto figure = object.GetComponent<Figure>()) return figure->GetColor();
    glm::vec4 color(1);
    WithPicture(object, [&](const auto& picture) { color = picture.GetColor(); });
    return color;
}

void SetColor(const GameObject& object, glm::vec4 color) {
    if (const auto figure = object.GetComponent<Figure>()) return figure->SetColor(color);
    // Keeps the picture's own alpha, which has a separate channel: writing (1, 0, 0, 0.2) to a
    // picture with alpha 0.5 gives (1, 0, 0, 0.5).
    WithPicture(object, [&](auto& picture) { picture.SetColor({glm::vec3(color), picture.Alpha()}); });
}

}  // namespace

AnimatorPose::AnimatorPose(const AnimatorStates& states, const GameObject& root) {
    for (const auto& state : states.states) {
        for (const auto& track : state.tracks) AddChannels(track, root);
    }
}

void AnimatorPose::AddChannels(const AnimatorTrack& track, const GameObject& root) {
    // An empty name stands for the animator's own object. A missing one is logged and its track
    // skipped, so the others still work.
    const auto* object = track.object.empty() ? &root : root.Find(track.object);
    if (!object) {
        Log::Error("The animator of \"" + root.Name() + "\" finds no \"" + track.object + "\" below it");
        return;
    }
    using enum Property;
    for (const auto property : {Position, Rotation, Scale, Alpha, Color, Active, Picture}) {
        const auto isThis = [&](const Channel& channel) {
            return channel.property == property && channel.name == track.object;
        };
        // Several states may animate the same property, but they share one channel and so one rest
        // value.
        if (!Has(track, property) || std::ranges::any_of(channels, isThis)) continue;
        auto& channel = channels.emplace_back(track.object, Ref(const_cast<GameObject*>(object)), property);
        // Must be set before `Sample` is called, which returns the rest value for `Active` if
        // there is no track.
        channel.rest = Read(channel);
        WithSprite(*object, [&](const auto& picture) { channel.restSprite = picture.GetSprite(); });
        channel.current = Sample(channel, 0);
    }
}

void AnimatorPose::Enter(const AnimatorState& state) {
    fade = state.fade;
    for (auto& channel : channels) {
        // This is what was last shown, even in the middle of a fade, so a state entered during
        // another's fade starts from the blended value without a jump.
        channel.previous = channel.current;
        const auto track = std::ranges::find_if(state.tracks, [&](const AnimatorTrack& track) {
            return track.object == channel.name && Has(track, channel.property);
        });
        // Points into the state's tracks, so the states must outlive their use by this pose.
        channel.track = track == state.tracks.end() ? nullptr : &*track;
    }
}

void AnimatorPose::Show(float time, float timeSinceEntered) {
    for (auto& channel : channels) {
        if (!channel.object) continue;
        // Sprites can't be blended, so they change at once, even during a fade.
        if (channel.property == Property::Picture) {
            ShowSprite(channel, time);
            continue;
        }
        channel.current = Sample(channel, time);
        // An offset going from 10 to 0 with a fade of 0.4 is at 5 after 0.2 seconds, since the
        // easing is at one half there. A fade of 0 never gets here, which also avoids dividing by
        // it.
        if (timeSinceEntered < fade)
            channel.current =
                glm::mix(channel.previous, channel.current, Eased(Ease::InOutSine, timeSinceEntered / fade));
        Write(channel);
    }
}

void AnimatorPose::ShowSprite(const Channel& channel, float time) {
    const auto sprite = channel.track ? ValueAt(channel.track->sprite, time) : channel.restSprite;
    WithSprite(*channel.object, [&](auto& picture) { picture.SetSprite(sprite); });
}

// Decides both which channels are created and which track `Enter` ties to them, so `Sample` and
// `ShowSprite` don't ask for a value from an empty curve.
bool AnimatorPose::Has(const AnimatorTrack& track, Property property) {
    switch (property) {
        case Property::Position:
            return !track.position.empty();
        case Property::Rotation:
            return !track.rotation.empty();
        case Property::Scale:
            return !track.scale.empty();
        case Property::Alpha:
            return !track.alpha.empty();
        case Property::Color:
            return !track.color.empty();
        case Property::Active:
            return !track.active.empty();
        case Property::Picture:
            return !track.sprite.empty();
    }
    return false;
}

/// Returns the current state's offset or factor for a property (the value for `Active`); neutral without a track.
glm::vec4 AnimatorPose::Sample(const Channel& channel, float time) {
    const auto* track = channel.track;
    switch (channel.property) {
        case Property::Position:
            return track ? glm::vec4(ValueAt(track->position, time), 0) : glm::vec4(0);
        case Property::Rotation:
            return track ? glm::vec4(ValueAt(track->rotation, time), 0) : glm::vec4(0);
        case Property::Scale:
            return track ? glm::vec4(ValueAt(track->scale, time), 1) : glm::vec4(1);
        case Property::Alpha:
            return glm::vec4(track ? ValueAt(track->alpha, time) : 1);
        case Property::Color:
            return track ? ValueAt(track->color, time) : glm::vec4(1);
        case Property::Active:
            // Unlike the others this is the value itself, not relative to rest, so the rest value
            // stands in for a missing track.
            return track ? glm::vec4(ValueAt(track->active, time)) : channel.rest;
        case Property::Picture:
            return {};
    }
    return {};
}

glm::vec4 AnimatorPose::Read(const Channel& channel) {
    const auto& transform = channel.object->GetTransform();
    switch (channel.property) {
        case Property::Position:
            // `Write` makes the same choice between anchored and local position; the two must
            // agree for the rest value to fit.
            if (const auto* rect = channel.object->GetRect())
                return {rect->AnchoredPosition(), transform.LocalPosition().z, 0};
            return {transform.LocalPosition(), 0};
        case Property::Rotation:
            return {transform.LocalEulerAngles(), 0};
        case Property::Scale:
            return {transform.LocalScale(), 1};
        case Property::Alpha:
            return glm::vec4(GetAlpha(*channel.object));
        case Property::Color:
            return GetColor(*channel.object);
        case Property::Active:
            return glm::vec4(channel.object->IsActive());
        case Property::Picture:
            return {};
    }
    return {};
}

// Starts from the rest value each time, so nothing adds up over the frames: a rest scale of 2 with
// a factor of 1.5 gives 3 however often it is written. What other code sets on an animated
// property is overwritten at the next `Show`.
void AnimatorPose::Write(const Channel& channel) {
    auto& transform = channel.object->GetTransform();
    switch (channel.property) {
        case Property::Position: {
            const glm::vec3 position(channel.rest + channel.current);
            if (auto* rect = channel.object->GetRect()) return rect->SetAnchoredPosition(position);
            return transform.SetLocalPosition(position);
        }
        case Property::Rotation:
            return transform.SetLocalEulerAngles(glm::vec3(channel.rest + channel.current));
        case Property::Scale:
            return transform.SetLocalScale(glm::vec3(channel.rest * channel.current));
        case Property::Alpha:
            return SetAlpha(*channel.object, channel.rest.x * channel.current.x);
        case Property::Color:
            return SetColor(*channel.object, channel.rest * channel.current);
        case Property::Active:
            // During a fade the value passes through fractions, so the object is switched about
            // halfway: from 1 to 0, it goes off once the blend is down to 0.5.
            return channel.object->SetActive(channel.current.x > 0.5f);
        case Property::Picture:
            return;
    }
}

}  // namespace Engine::Detail
