#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Sdk {

/// Shows reminders through the desktop's notification service. No call blocks: the service's replies are handled in
/// `Update`.
class DesktopReminder {
public:
    DesktopReminder();
    ~DesktopReminder();

    /// Calls `onClick` at most once, or `onFailure` if the reminder can't be shown.
    void Show(
        const std::string& title, const std::string& text, std::function<void()> onClick,
        std::function<void()> onFailure);
    void Update();
    /// Whether a reply or a click may still come.
    bool IsWaiting() const;

private:
    struct Connection;
    std::unique_ptr<Connection> connection;
};

}  // namespace Sdk
