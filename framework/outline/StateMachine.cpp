/*
 * Funnels starts, stops, events and transitions into SwitchState, which leaves the current state,
 * activates or deactivates the machine as needed and runs an executor for the next state. That
 * executor reports back through StateActionsFinished, and actions fire events through
 * EventInternal, which leads to further switches. Hooks and signal handlers can re-enter the
 * machine in the middle of a switch, so its condition is checked again after such calls. The
 * executor pointer alone determines the current state.
 */
#include "framework/outline/StateMachine.h"

#include "engine/frame/Time.h"
#include "framework/core/Exceptions.h"
#include "framework/outline/Executor.h"
#include "framework/outline/StateMachineBehaviour.h"

#include <utility>

namespace Orvex::Outline {

using Engine::Format;

void StateMachine::Start() {
    if (isActive) throw InvalidOperationException("StateMachine is already active.");
    if (!eventStates.Contains(EntryEventStateId)) throw InvalidOperationException("Entry event state not exists.");
    FireEvent(EntryEventStateId);
}

void StateMachine::FireEvent(std::string_view eventId) {
    // The entry event is exempt because the machine becomes active only later, inside SwitchState.
    if (!isActive && eventId != EntryEventStateId) {
        throw InvalidOperationException("Can't fire event. StateMachine is not active.");
    }
    EventState* const event = eventStates.Get(eventId);
    if (!event) throw InvalidOperationException("Can't fire event. Event is not exists.");
    EventFiring(*this, *event);
    SwitchState(event->TargetStateId());
    if (Exists()) EventFired(*this, *event);
}

void StateMachine::Stop() {
    if (!isActive) throw InvalidOperationException("StateMachine is not active.");
    // An empty id means stop. It can't clash with a state, since the collection rejects empty
    // keys.
    SwitchState({});
}

State* StateMachine::CurrentState() const { return executor ? &executor->State() : nullptr; }

void StateMachine::SwitchState(std::string stateId, bool isReturn) {
    State* const previous = LeaveCurrentState();
    if (!Exists()) return;
    GuardAgainstLoop(stateId);
    if (stateId.empty()) return Deactivate();
    if (!isActive) Activate();
    if (IsSuperseded()) return;
    State* const next = states.Get(stateId);
    if (!next) throw ArgumentException(Format("The given id '{0}' was not present.", stateId));
    // Going from A to B records A in B. Returning to A leaves A's own record alone, so a return
    // transition in A leads further back and not to B again.
    if (!isReturn) next->previousState = previous;
    StateChanged(*this, previous, *next);
    if (IsSuperseded()) return;
    // Stored before Execute, whose loops run only while this executor is current. The local copy
    // keeps it alive if a hook replaces it.
    const auto entered = executor = Executor::Create(*next);
    entered->Execute();
}

State* StateMachine::LeaveCurrentState() {
    State* leftState = nullptr;
    while (executor) {  // an exit hook may switch the machine to yet another state
        const auto leaving = executor;
        leftState = &leaving->State();
        leaving->Complete();
        // If an exit hook has switched, the pointer holds another executor, and the next pass
        // leaves that state too. The outer request therefore goes on from the state left last.
        if (executor == leaving) executor.reset();
    }
    return leftState;
}

void StateMachine::GuardAgainstLoop(const std::string& stateId) {
    // The list restarts with the first switch of each new frame. Stops count too, with an empty
    // id. Within one frame 99 switches pass and the 100th throws.
    if (const int frame = Engine::Time::Frame(); std::exchange(executionFrame, frame) != frame) executionStack.clear();
    executionStack.push_back(stateId);
    if (executionStack.size() < MaximumLoopThreshold) return;
    std::string ids;
    for (const auto& id : executionStack) ids += (&id == &executionStack.front() ? "" : ", ") + id;
    throw OverflowException("Infinite loop detected.\nStack: " + ids);
}

void StateMachine::Activate() {
    Started(*this);
    // A Started handler may have started the machine itself; activating again would register it
    // twice.
    if (isActive || !Exists()) return;
    isActive = true;
    StateMachineBehaviour::Register(*this);
    AwakeStates();
}

void StateMachine::Deactivate() {
    if (!isActive) return;
    // Cleared before Stopped fires, so a handler may start the machine again.
    isActive = false;
    StateMachineBehaviour::UnRegister(*this);
    Stopped(*this);
}

void StateMachine::AwakeStates() {
    // Holds for the machine's lifetime: a restart doesn't awake the states again, nor are states
    // added after the first start awaked.
    if (std::exchange(statesAwaked, true)) return;
    for (auto& state : states) state.AwakeInternal();
}

void StateMachine::Update() {
    // The copy keeps the executor alive while its own actions switch the machine.
    if (const auto running = executor) running->UpdateActions();
}

void StateMachine::StateActionsFinished(State& state) {
    if (&state != CurrentState()) throw InvalidOperationException("Invalid state: " + state.ToString());
    if (const auto* transition = state.Transitions().Get(EventName::FinishedEvent.Value())) {
        DoTransition(state, transition);
    } else {
        Stop();
    }
}

void StateMachine::EventInternal(State& state, const EventName& eventName) {
    State* const current = CurrentState();
    if (!current) throw InvalidOperationException("CurrentState is null.");
    DoTransition(state, current->Transitions().Get(eventName.Value()));
}

void StateMachine::DoTransition(State& state, const Transition* transition) {
    if (!transition) throw InvalidOperationException("Transition not exists. State: " + state.ToString());
    const auto fail = [&](std::string_view pattern) {
        throw InvalidOperationException(Format(pattern, KeyOf(*transition), state.ToString()));
    };
    if (const auto* toState = std::get_if<StateTransition>(transition)) {
        if (!toState->HasConnection()) fail("StateTransition '{0}' not connected. State: {1}");
        SwitchState(toState->TargetStateId);
    } else if (std::holds_alternative<ReturnTransition>(*transition)) {
        if (!state.PreviousState()) fail("ReturnTransition '{0}' previous state not exists. State: {1}");
        SwitchState(state.PreviousState()->Id(), true);
    } else {
        // The event name doubles as the id of the event state to fire.
        const std::string eventId = KeyOf(*transition);
        if (!eventStates.Contains(eventId)) fail("EventTransition '{0}' EventState not exists. State: {1}");
        FireEvent(eventId);
    }
}

void StateMachine::OnGone() {
    if (std::exchange(isActive, false)) StateMachineBehaviour::UnRegister(*this);
    // Reset before the actions are cleared, so that executor loops still running see that they are
    // no longer current.
    executor.reset();
    for (auto& state : states) state.actions.Clear();
}

}  // namespace Orvex::Outline
