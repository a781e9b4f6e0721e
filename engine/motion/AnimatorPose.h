#pragma once

#include "engine/motion/AnimatorStates.h"
#include "engine/scene/GameObject.h"

#include <vector>

namespace Engine::Detail {

/// The properties that an animator controls, with their rest values and what the current state makes of them.
///
/// Properties without a track in the current state return to rest, so that no state has to clean up after another.
class AnimatorPose {
public:
    /// Takes the rest values from the objects as they are now.
    AnimatorPose(const AnimatorStates& states, const GameObject& root);

    /// Switches to a state, which fades in from the current pose.
    void Enter(const AnimatorState& state);
    /// Applies the pose at `time` of the state. `timeSinceEntered` is for the fade.
    void Show(float time, float timeSinceEntered);

private:
    enum class Property { Position, Rotation, Scale, Alpha, Color, Active, Picture };

    /// One property of one object.
    struct Channel {
        std::string name;
        Ref<GameObject> object;
        Property property;
        glm::vec4 rest{0};
        glm::vec4 current{0};
        glm::vec4 previous{0};
        Ref<Sprite> restSprite;
        const AnimatorTrack* track = nullptr;  // in the current state; null if there is none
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
