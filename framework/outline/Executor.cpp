/*
 * Drives the actions of one state entry. Execute marks the state as entered and enters its
 * actions, and UpdateActions repeats with each machine update; once nothing is left to run, both
 * lead to ReportFinished, and the machine takes a transition or stops. Complete is the opposite
 * direction: the machine calls it to leave the state.
 */
#include "framework/outline/Executor.h"

#include "framework/outline/StateMachine.h"

namespace Orvex::Outline {

std::shared_ptr<Executor> Executor::Create(Outline::State& state) {
    if (state.ExecutionMode() == ExecutionMode::Sequence) return std::make_shared<SequenceExecutor>(state);
    return std::make_shared<ParallelExecutor>(state);
}

bool Executor::IsCurrent() const { return state.stateMachine.executor.get() == this; }

void Executor::ReportFinished() { state.stateMachine.StateActionsFinished(state); }

void Executor::Complete() {
    auto& actions = state.Actions();
    // An exit hook may switch the machine, which calls Complete again on this executor; the nested
    // call exits the remaining actions, and this loop then ends on the flag.
    for (int i = 0; !completed && i < actions.Count(); ++i) {
        if (actions[i].IsActive()) actions[i].ExitInternal();
    }
    if (completed || !state.stateMachine.Exists()) return;  // a hook has left the state or destroyed the machine
    completed = true;
    state.ExitInternal();
}

void Executor::UpdateActions() {
    auto& actions = state.Actions();
    for (int i = 0; IsCurrent() && i < actions.Count(); ++i) actions[i].UpdateInternal();
}

void ParallelExecutor::Execute() {
    EnterState();
    auto& actions = state.Actions();
    for (int i = 0; IsCurrent() && i < actions.Count(); ++i) actions[i].EnterInternal();
    UpdateActions();
}

void ParallelExecutor::UpdateActions() {
    Executor::UpdateActions();
    if (!IsCurrent()) return;
    auto& actions = state.Actions();
    // Without actions the loop falls through, so an empty state finishes as soon as it is entered.
    for (int i = 0; i < actions.Count(); ++i) {
        if (actions[i].IsActive()) return;
    }
    ReportFinished();
}

void SequenceExecutor::Execute() {
    EnterState();
    ExecuteNext();
}

void SequenceExecutor::UpdateActions() {
    Executor::UpdateActions();
    ExecuteNext();
}

void SequenceExecutor::ExecuteNext() {
    auto& actions = state.Actions();
    while (IsCurrent()) {
        // With two actions and a count of 1, action 0 is checked here and action 1 is entered
        // below. An action that finishes inside Enter lets the loop go on at once.
        if (enteredCount > 0 && actions[enteredCount - 1].IsActive()) return;
        if (enteredCount == actions.Count()) return ReportFinished();
        actions[enteredCount++].EnterInternal();
    }
}

}  // namespace Orvex::Outline
