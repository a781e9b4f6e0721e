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

/// A flat, event-driven state machine. Declare one with `StateMachineBuilder`.
///
/// It is controlled from outside by its event states (`FireEvent`), and from inside by the actions of the current
/// state. A switch is complete when the call that requested it returns; switches may nest. Destroying a running machine
/// ends it without calling its actions' `Exit`.
class StateMachine : public Engine::Object, public IColorState {
public:
    static constexpr std::string_view EntryEventStateId = "Entry";
    /// This many switches within one frame are treated as an infinite loop.
    static constexpr int MaximumLoopThreshold = 100;

    /// `context` is the object that the machine works for; only debug views use it.
    explicit StateMachine(Engine::Ref<Engine::Object> context = {}) : context(context) {}

    /// Fires the event state "Entry".
    void Start();
    /// Switches to the event state's target, whatever the current state is.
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
    /// Passes the state that was left (null if none) and the one that is about to be entered.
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
    /// Whether a handler called during a switch has itself switched or stopped the machine: the latest request wins.
    bool IsSuperseded() const { return executor || !isActive; }
    void GuardAgainstLoop(const std::string& stateId);
    void Activate();
    void Deactivate();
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
