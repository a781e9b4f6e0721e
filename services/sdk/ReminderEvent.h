#pragma once

#include <functional>
#include <string>

namespace Sdk {

/// Asks for a reminder to be shown in the game's own window.
struct ReminderEvent {
    std::string Title;
    std::string Body;
    std::function<void()> Clicked;
};

}  // namespace Sdk
