#pragma once

#include "engine/objects/Signal.h"
#include "framework/outline/State.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Orvex::Outline {

class Executor;

struct StateTexts {
    static constexpr auto Key = "stateId";
    static constexpr auto Exists = "An State with the same id '{0}' already exists.";
    static constexpr auto Absent = "The given id '{0}' was not present in the collection.";
};
using StateCollection = KeyedCollection<State, StateTexts>;

struct EventStateTexts {
    static constexpr auto Key = "eventStateId";
    static constexpr auto Exists = "An EventState with the same id '{0}' already exists.";
    static constexpr auto Absent = "The given EventState id '{0}' was not present in the collection.";
};
using EventStateCollection = KeyedCollection<EventState, EventStateTexts>;

/// A flat machine of states, driven by events. Declare one with `StateMachineBuilder`.
///
/// From outside it is steered by its event states (`FireEvent`), from inside by the actions of the current state. A
/// switch is complete when the call returns that has asked for it, and switches may nest. Who lets go of a running
/// machine ends it without a word to its actions.
class StateMachine : public Engine::Object, public IColorState {
public:
    static constexpr std::string_view EntryEventStateId = "Entry";
    /// So many switches within one frame are taken for an endless loop.
    static constexpr int MaximumLoopThreshold = 100;

    /// `context` is what the machine belongs to; only debug views look at it.
    explicit StateMachine(Engine::Ref<Engine::Object> context = {}) : context(context) {}

    /// Fires the event state "Entry".
    void Start();
    /// Brings the machine into the event state's target, whatever the current state is.
    void FireEvent(std::string_view eventId);
    void Stop();

    bool IsActive() const { return isActive; }
    /// Null when there is none.
    State* CurrentState() const;

    StateCollection& States() { return states; }
    EventStateCollection& Events() { return eventStates; }
    Engine::Ref<Engine::Object> Context() const { return context; }

    Engine::Signal<StateMachine&> Started;
    Engine::Signal<StateMachine&> Stopped;
    /// The state that was left, if any, and the one that is about to be entered.
    Engine::Signal<StateMachine&, State*, State&> StateChanged;
    Engine::Signal<StateMachine&, EventState&> EventFiring;
    Engine::Signal<StateMachine&, EventState&> EventFired;

protected:
    void OnGone() override;

private:
    friend class Executor;
    friend class StateAction;
    friend class StateMachineBehaviour;

    void Update();
    void StateActionsFinished(State& state);
    void EventInternal(State& state, const EventName& eventName);
    void DoTransition(State& state, const Transition* transition);

    void SwitchState(std::string stateId, bool isReturn = false);
    State* LeaveCurrentState();
    /// Who was told of a switch may have asked for another one, or for the end: the last word counts.
    bool IsOvertaken() const { return executor || !isActive; }
    void GuardAgainstLoop(const std::string& stateId);
    void BeginActivity();
    void EndActivity();
    void AwakeStates();

    Engine::Ref<Engine::Object> context;
    StateCollection states;
    EventStateCollection eventStates;
    std::vector<std::string> executionStack;
    std::shared_ptr<Executor> executor;
    bool statesAwaked = false;
    int executionFrame = 0;
    bool isActive = false;
};

}  // namespace Orvex::Outline
