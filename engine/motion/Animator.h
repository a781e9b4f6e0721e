#pragma once

#include "engine/motion/AnimatorPose.h"
#include "engine/motion/AnimatorStates.h"
#include "engine/scene/Component.h"

#include <cstddef>
#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

/// Shows one state at a time on the objects below it, and goes to others when code sets its parameters.
///
/// While disabled it ignores triggers; enabled again, it begins anew with its first state. A trigger that nothing takes
/// up in its frame is forgotten, unless the data lets it wait.
class Animator : public Component {
public:
    /// The number by which a parameter can be called instead of its name.
    static int ParameterId(std::string_view name);

    void SetTrigger(std::string_view name) { SetTrigger(Known(name)); }
    void SetTrigger(int id);
    void ResetTrigger(std::string_view name) { ResetTrigger(Known(name)); }
    void ResetTrigger(int id);
    void SetInteger(std::string_view name, int value) { SetInteger(Known(name), value); }
    void SetInteger(int id, int value);
    void SetBool(std::string_view name, bool value) { SetInteger(Known(name), value); }
    /// 0 for a parameter that it doesn't have.
    int Integer(std::string_view name) const;
    bool Bool(std::string_view name) const { return Integer(name) != 0; }

    /// Begins this state, also when it runs already.
    void Play(std::string_view state);
    /// The name of the present state; empty while disabled.
    std::string_view State() const;

    /// Takes other states. Everything rests as it is now.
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

    int Known(std::string_view name);
    Parameter* Find(int id);
    void ReadParameters();
    bool Fits(const AnimatorTransition& transition);
    bool TakeTransition();
    void Enter(const AnimatorState& next);
    void Step(float seconds);
    void GoOn(float seconds);
    bool IsAtEnd() const;
    void Show();
    void Fire(const AnimatorEvent& event);

    Ref<AnimatorStates> states;
    bool unscaled = false;  // runs in the player's time instead of the game's
    float startsAt = 0;     // seconds into its first state, so that many that show the same don't keep step

    std::optional<Detail::AnimatorPose> pose;
    std::vector<Parameter> parameters;
    const AnimatorState* state = nullptr;
    std::size_t nextEvent = 0;
    float time = 0;   // of the state, which loops
    float shown = 0;  // since it was entered
    float seen = -1;  // the time of the last picture
    bool isStill = false;
    int beganIn = -1;  // a frame's time has passed before that

    BOOST_DESCRIBE_CLASS(Animator, (Component), (Play), (), (states, unscaled, startsAt))
};

/// The frame's step for all animators that work.
void StepAnimators();

}  // namespace Engine
