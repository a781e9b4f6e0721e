#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"
#include "services/notifications/NotificationsConfig.h"

namespace Orvex::Notifications {

/// The row of the main page that opens the `NotificationsPage`.
class NotificationsControl final : public PipkinConsole::PreferenceControl {
public:
    NotificationsControl();
};

/// Lists all reminders for players, and how often each is scheduled.
class NotificationsPage final : public PipkinConsole::Page {
public:
    NotificationsPage();

private:
    void Fill();
    void AddChannel(const NotificationChannelConfig& channel);
};

/// Lists the times for which one reminder is scheduled.
class NotificationPage final : public PipkinConsole::Page {
public:
    explicit NotificationPage(const NotificationConfig& config);
};

/// Schedules any reminder for ten seconds from now, or cancels them all.
class NotificationsDebugPage final : public PipkinConsole::Page {
public:
    NotificationsDebugPage();
};

}  // namespace Orvex::Notifications
