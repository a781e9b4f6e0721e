/*
 * Turns chained declaration calls into entries of the machine's collections. Each call adds its
 * entry immediately, not in Build, so an empty or duplicate id throws at the declaration that
 * caused it. The nested builders hold references to their parent builder, which must outlive them.
 */
#include "framework/outline/StateMachineBuilder.h"

namespace Orvex::Outline {
namespace {

/// An action that consists of handlers only.
class InternalAction final : public StateAction {};

}  // namespace

StateBuilder StateMachineBuilder::StateBegin(std::string_view stateId, std::string_view stateName) {
    return {*this, stateMachine->States().Add(*stateMachine, std::string(stateId), std::string(stateName))};
}

StateMachineBuilder& StateMachineBuilder::EventState(
    std::string_view stateId, std::string_view stateName, std::string_view targetState) {
    stateMachine->Events().Add(*stateMachine, std::string(stateId), std::string(stateName), std::string(targetState));
    return *this;
}

StateBuilder& StateBuilder::ExecutionMode(Outline::ExecutionMode executionMode) {
    state.SetExecutionMode(executionMode);
    return *this;
}

StateBuilder& StateBuilder::Action(Engine::Own<StateAction> stateAction) {
    state.Actions().Add(std::move(stateAction));
    return *this;
}

// The hooks of this action do nothing, so it stays active until Finish is called on it or the
// state is left.
ActionBuilder StateBuilder::ActionBegin() { return ActionBegin<InternalAction>(); }

ActionBuilder StateBuilder::ActionBegin(Engine::Own<StateAction> stateAction) {
    // Taken before the move, which leaves the parameter without the action.
    auto* added = stateAction.Get();
    Action(std::move(stateAction));
    return {*this, *added};
}

StateBuilder& StateBuilder::Transition(EventName eventName, std::string_view targetStateId) {
    state.Transitions().Add(StateTransition{std::move(eventName), std::string(targetStateId)});
    return *this;
}

StateBuilder& StateBuilder::EventTransition(EventName eventName) {
    // No target is given here: the name must match an event state when the transition is taken.
    state.Transitions().Add(Outline::EventTransition{std::move(eventName)});
    return *this;
}

StateBuilder& StateBuilder::Return(EventName eventName) {
    state.Transitions().Add(ReturnTransition{std::move(eventName)});
    return *this;
}

}  // namespace Orvex::Outline
