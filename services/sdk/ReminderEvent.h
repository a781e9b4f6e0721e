#pragma once

#include <functional>
#include <string>

namespace Outside {

/// The game's own window has to remind the player of something.
struct ReminderEvent {
    std::string Title;
    std::string Words;
    std::function<void()> Clicked;
};

}  // namespace Outside
