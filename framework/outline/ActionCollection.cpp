#include "framework/outline/ActionCollection.h"

#include "framework/core/Exceptions.h"

#include <algorithm>

namespace Orvex::Outline {

void ActionCollection::Add(Engine::Own<StateAction> stateAction) {
    if (!stateAction) throw ArgumentNullException("stateAction");
    stateAction->state = &state;
    items.push_back(std::move(stateAction));
}

void ActionCollection::Remove(const StateAction& stateAction) {
    const auto found = std::ranges::find(items, &stateAction, &Engine::Own<StateAction>::Get);
    if (found == items.end()) {
        throw ArgumentException("The given '" + stateAction.ToString() + "' was not present in the collection.");
    }
    items.erase(found);
}

void ActionCollection::Clear() {
    for (const auto& action : items) {
        // Other objects' tasks may wait with its token.
        if (action->entryCancellation) action->entryCancellation->Cancel();
    }
    items.clear();
}

bool ActionCollection::Contains(const StateAction& stateAction) const {
    return std::ranges::find(items, &stateAction, &Engine::Own<StateAction>::Get) != items.end();
}

}  // namespace Orvex::Outline
