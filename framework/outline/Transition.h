#pragma once

#include "framework/outline/EventName.h"

#include <string>
#include <variant>

namespace Orvex::Outline {

/// A transition to the state with the given id.
struct StateTransition {
    Outline::EventName EventName;
    std::string TargetStateId;

    bool HasConnection() const { return !TargetStateId.empty(); }
};

/// A transition back to the state from which the current one was entered.
struct ReturnTransition {
    Outline::EventName EventName;
};

/// A transition that fires the machine's event state of the same name.
struct EventTransition {
    Outline::EventName EventName;
};

using Transition = std::variant<StateTransition, ReturnTransition, EventTransition>;

inline const std::string& KeyOf(const Transition& transition) {
    return std::visit([](const auto& any) -> const std::string& { return any.EventName.Value(); }, transition);
}

}  // namespace Orvex::Outline
