#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Outside {

/// Shows reminders through the desktop's own notification service. No call waits for it: its answers come out of
/// `Update`.
class DesktopReminder {
public:
    DesktopReminder();
    ~DesktopReminder();

    /// `clicked` is called at most once. `refused` comes instead when nobody shows it.
    void Show(
        const std::string& title, const std::string& words, std::function<void()> clicked,
        std::function<void()> refused);
    void Update();
    /// Whether there is anything that could still be answered.
    bool IsWaiting() const;

private:
    struct Line;
    std::unique_ptr<Line> line;
};

}  // namespace Outside
