#pragma once

#include "engine/motion/AnimatorPose.h"
#include "engine/motion/AnimatorStates.h"
#include "engine/scene/Component.h"

#include <cstddef>
#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

/// Animates its object and those below. Shows one state at a time, and changes it when code sets its parameters.
///
/// While disabled it ignores triggers; when enabled again, it restarts with its first state. A trigger that no
/// transition uses in the same frame is reset, unless its parameter has `waits` set.
class Animator : public Component {
public:
    /// Returns a parameter's id, which can be used instead of the name.
    static int ParameterId(std::string_view name);

    void SetTrigger(std::string_view name) { SetTrigger(CheckedId(name)); }
    void SetTrigger(int id);
    void ResetTrigger(std::string_view name) { ResetTrigger(CheckedId(name)); }
    void ResetTrigger(int id);
    void SetInteger(std::string_view name, int value) { SetInteger(CheckedId(name), value); }
    void SetInteger(int id, int value);
    void SetBool(std::string_view name, bool value) { SetInteger(CheckedId(name), value); }
    /// Returns 0 for an unknown parameter.
    int Integer(std::string_view name) const;
    bool Bool(std::string_view name) const { return Integer(name) != 0; }

    /// Starts a state from its beginning, even if it is already running.
    void Play(std::string_view state);
    /// The name of the current state; empty while disabled.
    std::string_view State() const;

    /// Replaces the states. The way the objects look now becomes their rest pose.
    void SetStates(Ref<AnimatorStates> value);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend void StepAnimators();

    struct Parameter {
        int id;
        AnimatorParameterKind kind;
        int value;
        bool waits;
    };

    int CheckedId(std::string_view name);
    Parameter* FindParameter(int id);
    void ReadParameters();
    bool CanTake(const AnimatorTransition& transition);
    bool TakeTransition();
    void Enter(const AnimatorState& next);
    void Step(float seconds);
    void Advance(float seconds);
    bool IsAtEnd() const;
    void Show();
    void Fire(const AnimatorEvent& event);

    Ref<AnimatorStates> states;
    bool unscaled = false;  // runs in real time, unaffected by `Time::Scale`
    float startsAt = 0;     // seconds into the first state, so that several equal animators don't move in step

    std::optional<Detail::AnimatorPose> pose;
    std::vector<Parameter> parameters;
    const AnimatorState* state = nullptr;
    std::size_t nextEvent = 0;
    float time = 0;              // seconds in the state; starts again when it loops
    float timeSinceEntered = 0;  // in seconds; goes on when the state loops
    float lastPoseTime = -1;     // the `time` of the last pose that was shown
    bool isStill = false;
    int enabledFrame = -1;  // its duration doesn't count

    BOOST_DESCRIBE_CLASS(Animator, (Component), (Play), (), (states, unscaled, startsAt))
};

/// Advances all enabled animators. Called once a frame.
void StepAnimators();

}  // namespace Engine
