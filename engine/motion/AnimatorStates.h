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

/// Something that code sets and that transitions ask for.
struct AnimatorParameter {
    std::string name;
    AnimatorParameterKind kind = AnimatorParameterKind::Trigger;
    int value = 0;
    bool waits = false;  // a trigger that nothing takes up at once stays set until something does
};
BOOST_DESCRIBE_STRUCT(AnimatorParameter, (), (name, kind, value, waits))

enum class AnimatorComparison { Is, IsNot, Above, Below };
BOOST_DESCRIBE_ENUM(AnimatorComparison, Is, IsNot, Above, Below)

/// Asks for the value of an int or a bool, which is 1 when true.
struct AnimatorCondition {
    std::string parameter;
    AnimatorComparison comparison = AnimatorComparison::Is;
    int value = 1;
};
BOOST_DESCRIBE_STRUCT(AnimatorCondition, (), (parameter, comparison, value))

/// A way into a state. Only one that a trigger opens also leads into the state that runs already, from its beginning.
struct AnimatorTransition {
    std::string from;  // any state when empty
    std::string to;
    std::string on;  // a trigger
    std::vector<AnimatorCondition> when;
};
BOOST_DESCRIBE_STRUCT(AnimatorTransition, (), (from, to, on, when))

/// How one object moves while a state runs: against how it rests, so that one animation fits objects of all measures.
struct AnimatorTrack {
    std::string object;                    // its name below the animator; the animator's own object when empty
    std::vector<Key<glm::vec3>> position;  // added
    std::vector<Key<glm::vec3>> rotation;  // degrees, added
    std::vector<Key<glm::vec3>> scale;     // multiplied
    std::vector<Key<float>> alpha;         // multiplied; of its canvas group, or else of what is drawn
    std::vector<Key<glm::vec4>> color;     // multiplied, without its alpha
    std::vector<Key<bool>> active;
    std::vector<Key<Ref<Sprite>>> sprite;
};
BOOST_DESCRIBE_STRUCT(AnimatorTrack, (), (object, position, rotation, scale, alpha, color, active, sprite))

/// Calls an operation that a component on the animator's object has described.
struct AnimatorEvent {
    float time = 0;
    std::string call;
    std::string argument;  // none when empty
};
BOOST_DESCRIBE_STRUCT(AnimatorEvent, (), (time, call, argument))

class Animator;

/// Code that a state brings along. All animators with that state share it, so it keeps nothing between its calls.
class AnimatorBehaviour : public Asset {
public:
    virtual void OnEntered(Animator&) {}
    /// On each frame that ends in the state.
    virtual void OnFrame(Animator&) {}

private:
    BOOST_DESCRIBE_CLASS(AnimatorBehaviour, (Asset), (), (), ())
};

struct AnimatorState {
    std::string name;
    float length = 1;
    bool loop = false;
    std::string next;  // the state that follows; without one it holds its last picture
    float fade = 0;    // the seconds in which it takes over from what was seen before
    int pictures = 0;  // a second, for what moves so slowly that few will do: each has to be painted; 0: one a frame
    std::vector<AnimatorTrack> tracks;
    std::vector<AnimatorEvent> events;  // in the order of their times
    std::vector<Ref<AnimatorBehaviour>> behaviours;
};
BOOST_DESCRIBE_STRUCT(AnimatorState, (), (name, length, loop, next, fade, pictures, tracks, events, behaviours))

/// All that an animator can show, and what leads from one to the other. It begins with the first state.
class AnimatorStates : public Asset {
public:
    std::vector<AnimatorParameter> parameters;
    std::vector<AnimatorState> states;
    std::vector<AnimatorTransition> transitions;

protected:
    /// Says which names lead nowhere.
    void OnLoaded() override;

    BOOST_DESCRIBE_CLASS(AnimatorStates, (Asset), (parameters, states, transitions), (), ())
};

}  // namespace Engine
