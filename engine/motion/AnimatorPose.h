#pragma once

#include "engine/motion/AnimatorStates.h"
#include "engine/scene/GameObject.h"

#include <vector>

namespace Engine::Detail {

/// The objects that an animator moves: how they rest, and how its present state shows them.
///
/// What the present state has no track for goes back to rest, so that no state has to tidy up after another.
class AnimatorPose {
public:
    /// Reads how everything rests.
    AnimatorPose(const AnimatorStates& states, const GameObject& root);

    /// From now on shows this state, which fades in from what is seen now.
    void Enter(const AnimatorState& state);
    /// `shown` is the time since the state was entered, `time` its own.
    void Show(float time, float shown);

private:
    enum class Property { Position, Rotation, Scale, Alpha, Color, Active, Picture };

    /// One property of one object.
    struct Channel {
        std::string name;
        Ref<GameObject> object;
        Property property;
        glm::vec4 rest{0};
        glm::vec4 seen{0};
        glm::vec4 before{0};
        Ref<Sprite> restSprite;
        const AnimatorTrack* track = nullptr;  // of the present state
    };

    void AddChannels(const AnimatorTrack& track, const GameObject& root);
    static bool Has(const AnimatorTrack& track, Property property);
    static glm::vec4 Sample(const Channel& channel, float time);
    static glm::vec4 Read(const Channel& channel);
    static void Write(const Channel& channel);
    static void ShowSprite(const Channel& channel, float time);

    std::vector<Channel> channels;
    float fade = 0;
};

}  // namespace Engine::Detail
