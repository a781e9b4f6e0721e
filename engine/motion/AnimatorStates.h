#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "engine/motion/Key.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

enum class AnimatorParameterKind { Trigger, Bool, Int };
BOOST_DESCRIBE_ENUM(AnimatorParameterKind, Trigger, Bool, Int)

/// A value that code sets and transitions check.
struct AnimatorParameter {
    std::string name;
    AnimatorParameterKind kind = AnimatorParameterKind::Trigger;
    int value = 0;
    bool waits = false;  // a trigger that isn't used at once stays set until a transition uses it
};
BOOST_DESCRIBE_STRUCT(AnimatorParameter, (), (name, kind, value, waits))

enum class AnimatorComparison { Is, IsNot, Above, Below };
BOOST_DESCRIBE_ENUM(AnimatorComparison, Is, IsNot, Above, Below)

/// Checks the value of an int or a bool parameter; true is 1.
struct AnimatorCondition {
    std::string parameter;
    AnimatorComparison comparison = AnimatorComparison::Is;
    int value = 1;
};
BOOST_DESCRIBE_STRUCT(AnimatorCondition, (), (parameter, comparison, value))

/// A transition into a state. Only with a trigger can it restart the state that is already running.
struct AnimatorTransition {
    std::string from;  // empty for any state
    std::string to;
    std::string on;  // the trigger that starts it; may be empty
    std::vector<AnimatorCondition> when;
};
BOOST_DESCRIBE_STRUCT(AnimatorTransition, (), (from, to, on, when))

/// The animation of one object in a state, relative to its rest pose, so that it fits objects of all sizes.
struct AnimatorTrack {
    std::string object;                    // its name below the animator; empty for the animator's own object
    std::vector<Key<glm::vec3>> position;  // added
    std::vector<Key<glm::vec3>> rotation;  // degrees, added
    std::vector<Key<glm::vec3>> scale;     // multiplied
    std::vector<Key<float>> alpha;         // multiplied; of the canvas group if there is one, or else of the picture
    std::vector<Key<glm::vec4>> color;     // multiplied; `alpha` sets the transparency
    std::vector<Key<bool>> active;
    std::vector<Key<Ref<Sprite>>> sprite;
};
BOOST_DESCRIBE_STRUCT(AnimatorTrack, (), (object, position, rotation, scale, alpha, color, active, sprite))

/// Calls a described operation of a component on the animator's object.
struct AnimatorEvent {
    float time = 0;
    std::string call;
    std::string argument;  // none when empty
};
BOOST_DESCRIBE_STRUCT(AnimatorEvent, (), (time, call, argument))

class Animator;

/// Code that runs with a state. Shared by all animators with that state, so it must not store anything between calls.
class AnimatorBehaviour : public Asset {
public:
    virtual void OnEntered(Animator&) {}
    /// Called in each frame that ends in this state.
    virtual void OnFrame(Animator&) {}

private:
    BOOST_DESCRIBE_CLASS(AnimatorBehaviour, (Asset), (), (), ())
};

struct AnimatorState {
    std::string name;
    float length = 1;
    bool loop = false;
    std::string next;  // the state that follows; if empty, the last pose is held
    float fade = 0;    // seconds of blending from the pose before
    int pictures = 0;  // poses shown a second; a few are enough for slow movements and save drawing; 0: one each frame
    std::vector<AnimatorTrack> tracks;
    std::vector<AnimatorEvent> events;  // sorted by time
    std::vector<Ref<AnimatorBehaviour>> behaviours;
};
BOOST_DESCRIBE_STRUCT(AnimatorState, (), (name, length, loop, next, fade, pictures, tracks, events, behaviours))

/// The states of an animator and the transitions between them. The first state is where it starts.
class AnimatorStates : public Asset {
public:
    std::vector<AnimatorParameter> parameters;
    std::vector<AnimatorState> states;
    std::vector<AnimatorTransition> transitions;

protected:
    /// Logs names that no state or parameter has.
    void OnLoaded() override;

    BOOST_DESCRIBE_CLASS(AnimatorStates, (Asset), (parameters, states, transitions), (), ())
};

}  // namespace Engine
