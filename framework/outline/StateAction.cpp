/*
 * Runs the hooks of an action between its signals and tracks whether it is active. Executors call
 * the internal methods, each of which sets its flags first and then goes through SafeExecute.
 * Finish only exits the action; the executor notices the cleared flag at its next check, while
 * FireEvent switches the machine before it returns.
 */
#include "framework/outline/StateAction.h"

#include "engine/frame/Log.h"
#include "engine/values/TypeName.h"
#include "framework/core/Exceptions.h"
#include "framework/outline/StateMachine.h"

namespace Orvex::Outline {

StateAction::StateAction() { ColorState.Set({0.5f, 0.5f, 0.5f, 1}); }

std::string StateAction::ToString() const { return "StateAction (" + Engine::FullTypeName(typeid(*this)) + ")"; }

void StateAction::Finish() {
    CheckActive();
    ExitInternal();
}

void StateAction::FireEvent(const EventName& eventName) {
    CheckActive();
    state->stateMachine.EventInternal(*state, eventName);
}

void StateAction::FireEventOrFinish(const EventName& eventName) {
    if (eventName.IsEmpty()) {
        Finish();
    } else {
        FireEvent(eventName);
    }
}

void StateAction::CheckActive() const {
    if (!isActive || !Exists()) throw InvalidOperationException(ToString() + " is not active.");
}

Engine::CancellationToken StateAction::EntryToken() {
    if (!entryCancellation) {
        entryCancellation.emplace();
        // A token first requested while the action is inactive, for example from Exit, is already
        // cancelled, so a wait can't outlive the entry.
        if (!isActive) entryCancellation->Cancel();
    }
    return entryCancellation->Token();
}

void StateAction::AwakeInternal() {
    isActive = false;
    SafeExecute(Awaking, Awaked, &StateAction::Awake);
}

void StateAction::EnterInternal() {
    isActive = true;
    // Drops the source that the last exit may have cancelled; otherwise waits in this entry would
    // end at once.
    entryCancellation.reset();
    SafeExecute(Entering, Entered, &StateAction::Enter);
}

void StateAction::ExitInternal() {
    // Cleared before the hook runs, so a nested Complete skips this action and doesn't exit it
    // twice.
    isActive = false;
    Progress.reset();
    if (entryCancellation) entryCancellation->Cancel();
    SafeExecute(Exiting, Exited, &StateAction::Exit);
}

void StateAction::UpdateInternal() {
    if (isActive) SafeExecute(Updating, Updated, &StateAction::Update);
}

void StateAction::SafeExecute(const ActionSignal& before, const ActionSignal& after, void (StateAction::*hook)()) {
    const bool succeeded = Engine::Log::Guard([&] {
        before(*this);
        (this->*hook)();
        // The hook may have destroyed the machine and its actions, so existence is checked again.
        if (Exists()) after(*this);
    });
    if (succeeded) return;
    Engine::Log::Error(Engine::Format("{0} execution is failed. {1}", ToString(), state->ToString()));
}

}  // namespace Orvex::Outline
