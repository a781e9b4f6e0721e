#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace Orvex::Outline {

/// The name of an event, for which a state may have a transition.
class EventName {
public:
    /// Fired when all actions of a state have finished.
    static const EventName FinishedEvent;

    EventName() = default;
    EventName(std::string value) : value(std::move(value)) {}
    EventName(std::string_view value) : value(value) {}
    EventName(const char* value) : value(value) {}

    const std::string& Value() const { return value; }
    bool IsEmpty() const { return value.empty(); }

    bool operator==(const EventName&) const = default;

private:
    std::string value;
};

inline const EventName EventName::FinishedEvent("Finished");

}  // namespace Orvex::Outline
