#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"
#include "services/notifications/NotificationsConfig.h"

namespace Orvex::Notifications {

/// The main page's way to the reminders.
class NotificationsControl final : public PipkinConsole::PreferenceControl {
public:
    NotificationsControl();
};

/// Everything of which players may be reminded, and how often that is planned.
class NotificationsPage final : public PipkinConsole::Page {
public:
    NotificationsPage();

private:
    void Fill();
    void AddChannel(const NotificationChannelConfig& channel);
};

/// When one reminder is planned.
class NotificationPage final : public PipkinConsole::Page {
public:
    explicit NotificationPage(const NotificationConfig& config);
};

/// Has any reminder come in ten seconds, or none at all.
class NotificationsDebugPage final : public PipkinConsole::Page {
public:
    NotificationsDebugPage();
};

}  // namespace Orvex::Notifications
