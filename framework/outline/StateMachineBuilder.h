#pragma once

#include "engine/objects/Own.h"
#include "framework/outline/StateMachine.h"

#include <concepts>
#include <functional>
#include <string_view>
#include <utility>

namespace Orvex::Outline {

class StateBuilder;
class ActionBuilder;

/// Declares a state machine in one expression that reads like an outline of it:
/// ```cpp
/// machine = StateMachineBuilder(context)
///     .EventState("Entry", "SetupTurn")
///     .StateBegin("SetupTurn")
///         .Action<SetupTurnAction>(players)
///         .Finished("GridCleanup")
///     .StateEnd()
///     .Build();
/// ```
/// Target ids are looked up only when a transition is taken, so a misspelt one throws only then.
class StateMachineBuilder final {
public:
    explicit StateMachineBuilder(Engine::Ref<Engine::Object> context = {})
        : stateMachine(Engine::Make<StateMachine>(context)) {}

    StateBuilder StateBegin(std::string_view stateId, std::string_view stateName = {});
    StateMachineBuilder& EventState(std::string_view stateId, std::string_view targetState) {
        return EventState(stateId, {}, targetState);
    }
    StateMachineBuilder& EventState(std::string_view stateId, std::string_view stateName, std::string_view targetState);

    /// Hands over the finished machine; the builder is empty afterwards.
    Engine::Own<StateMachine> Build() { return std::move(stateMachine); }

private:
    Engine::Own<StateMachine> stateMachine;
};

/// Declares one state.
class StateBuilder {
public:
    StateBuilder(StateMachineBuilder& stateMachineBuilder, State& state)
        : stateMachineBuilder(stateMachineBuilder), state(state) {}

    StateMachineBuilder& StateEnd() { return stateMachineBuilder; }

    StateBuilder& ExecutionMode(Outline::ExecutionMode executionMode);
    /// Constructs an action from the arguments. Actions run in the order in which they are declared.
    template <std::derived_from<StateAction> TStateAction, class... Arguments>
    StateBuilder& Action(Arguments&&... arguments) {
        state.Actions().Add<TStateAction>(std::forward<Arguments>(arguments)...);
        return *this;
    }
    StateBuilder& Action(Engine::Own<StateAction> stateAction);
    /// Adds an action that consists of handlers only.
    ActionBuilder ActionBegin();
    /// Adds an action that has hooks of its own and gets additional handlers.
    template <std::derived_from<StateAction> TStateAction, class... Arguments>
    ActionBuilder ActionBegin(Arguments&&... arguments);
    ActionBuilder ActionBegin(Engine::Own<StateAction> stateAction);

    StateBuilder& Transition(EventName eventName, std::string_view targetStateId);
    StateBuilder& EventTransition(EventName eventName);
    /// The transition taken when all actions have finished. Without it, the machine stops then.
    StateBuilder& Finished(std::string_view targetStateId) {
        return Transition(EventName::FinishedEvent, targetStateId);
    }
    StateBuilder& Return(EventName eventName = EventName::FinishedEvent);

private:
    StateMachineBuilder& stateMachineBuilder;
    State& state;
};

/// Adds handlers that run right after an action's own hooks.
class ActionBuilder {
public:
    using Handler = std::function<void(StateAction&)>;

    ActionBuilder(StateBuilder& stateBuilder, StateAction& stateAction)
        : stateBuilder(stateBuilder), stateAction(stateAction) {}

    StateBuilder& ActionEnd() { return stateBuilder; }

    ActionBuilder& Awake(Handler handler) { return Add(stateAction.Awaked, std::move(handler)); }
    ActionBuilder& Enter(Handler handler) { return Add(stateAction.Entered, std::move(handler)); }
    ActionBuilder& Exit(Handler handler) { return Add(stateAction.Exited, std::move(handler)); }
    ActionBuilder& Update(Handler handler) { return Add(stateAction.Updated, std::move(handler)); }

private:
    ActionBuilder& Add(Engine::Signal<StateAction&>& signal, Handler handler) {
        signal.Subscribe(std::move(handler));
        return *this;
    }

    StateBuilder& stateBuilder;
    StateAction& stateAction;
};

template <std::derived_from<StateAction> TStateAction, class... Arguments>
ActionBuilder StateBuilder::ActionBegin(Arguments&&... arguments) {
    return {*this, state.Actions().Add<TStateAction>(std::forward<Arguments>(arguments)...)};
}

}  // namespace Orvex::Outline
