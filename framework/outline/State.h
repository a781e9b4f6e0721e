#pragma once

#include "engine/objects/Signal.h"
#include "framework/outline/ActionCollection.h"
#include "framework/outline/ColorState.h"
#include "framework/outline/KeyedCollection.h"
#include "framework/outline/Transition.h"

#include <string>

#include <boost/describe.hpp>

namespace Orvex::Outline {

class StateMachine;

/// How a state runs its actions: all at once, or one after another.
enum class ExecutionMode { Parallel = 0, Sequence = 1 };
BOOST_DESCRIBE_ENUM(ExecutionMode, Parallel, Sequence)

/// Common base class of states and event states.
class BaseState : public IColorState {
public:
    BaseState(StateMachine& stateMachine, std::string id, std::string name)
        : stateMachine(stateMachine), id(std::move(id)), name(std::move(name)) {}

    const std::string& Id() const { return id; }
    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

protected:
    StateMachine& stateMachine;

private:
    std::string id;
    std::string name;
};

inline const std::string& KeyOf(const BaseState& state) { return state.Id(); }

/// An event of the whole machine: firing it switches to the target state, whatever the current one is. An empty target
/// stops the machine.
class EventState : public BaseState {
public:
    EventState(StateMachine& stateMachine, std::string id, std::string name, std::string targetStateId)
        : BaseState(stateMachine, std::move(id), std::move(name)), targetStateId(std::move(targetStateId)) {}

    const std::string& TargetStateId() const { return targetStateId; }

private:
    std::string targetStateId;
};

struct TransitionTexts {
    static constexpr auto Key = "eventName";
    static constexpr auto Exists = "An Transition with the same EventName '{0}' already exists.";
    static constexpr auto Absent = "The given EventName '{0}' was not present in the collection.";
};
using TransitionCollection = KeyedCollection<Transition, TransitionTexts>;

/// One state of a machine: its actions and its transitions.
class State : public BaseState {
public:
    State(StateMachine& stateMachine, std::string id, std::string name)
        : BaseState(stateMachine, std::move(id), std::move(name)) {}

    ActionCollection& Actions() { return actions; }
    TransitionCollection& Transitions() { return transitions; }
    Outline::ExecutionMode ExecutionMode() const { return executionMode; }
    void SetExecutionMode(Outline::ExecutionMode mode) { executionMode = mode; }

    bool IsActive() const { return isActive; }
    /// The state from which this one was last entered, not counting return transitions.
    State* PreviousState() const { return previousState; }

    std::string ToString() const;

    Engine::Signal<State&> Awaking;
    Engine::Signal<State&> Awaked;
    Engine::Signal<State&> Entering;
    Engine::Signal<State&> Exited;

private:
    friend class StateMachine;
    friend class StateAction;
    friend class Executor;

    void AwakeInternal();
    void EnterInternal();
    void ExitInternal();

    ActionCollection actions{*this};
    TransitionCollection transitions;
    Outline::ExecutionMode executionMode = Outline::ExecutionMode::Parallel;
    bool isActive = false;
    State* previousState = nullptr;
};

}  // namespace Orvex::Outline
