#pragma once

#include "engine/objects/Own.h"
#include "framework/outline/StateAction.h"

#include <concepts>
#include <utility>
#include <vector>

namespace Orvex::Outline {

/// A state's actions, in the order in which they run.
class ActionCollection {
public:
    explicit ActionCollection(State& state) : state(state) {}

    void Add(Engine::Own<StateAction> stateAction);
    template <std::derived_from<StateAction> Action, class... Arguments>
    Action& Add(Arguments&&... arguments) {
        auto action = Engine::Make<Action>(std::forward<Arguments>(arguments)...);
        Action& added = *action;
        Add(Engine::Own<StateAction>(std::move(action)));
        return added;
    }
    void Remove(const StateAction& stateAction);
    bool Contains(const StateAction& stateAction) const;

    int Count() const { return static_cast<int>(items.size()); }
    /// Loop by index, not by iterator: a hook may end the machine, which clears the collection during the loop.
    StateAction& operator[](int index) const { return *items[static_cast<std::size_t>(index)]; }

private:
    friend class StateMachine;
    void Clear();

    State& state;
    std::vector<Engine::Own<StateAction>> items;
};

}  // namespace Orvex::Outline
