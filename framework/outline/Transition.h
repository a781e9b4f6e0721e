#pragma once

#include "framework/outline/EventName.h"

#include <string>
#include <variant>

namespace Orvex::Outline {

/// To the state named here.
struct StateTransition {
    Outline::EventName EventName;
    std::string TargetStateId;

    bool HasConnection() const { return !TargetStateId.empty(); }
};

/// Back to the state from which this one was entered.
struct ReturnTransition {
    Outline::EventName EventName;
};

/// Fires the machine's event state of the same name.
struct EventTransition {
    Outline::EventName EventName;
};

using Transition = std::variant<StateTransition, ReturnTransition, EventTransition>;

inline const std::string& KeyOf(const Transition& transition) {
    return std::visit([](const auto& any) -> const std::string& { return any.EventName.Value(); }, transition);
}

}  // namespace Orvex::Outline
