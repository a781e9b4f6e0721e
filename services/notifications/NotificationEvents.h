#pragma once

#include "engine/values/DateTime.h"
#include "services/notifications/NotificationIds.h"

#include <vector>

// Dates are local.
namespace Orvex::Notifications {

struct NotificationsScheduledEvent {
    Notifications::NotificationId NotificationId;
    std::vector<Engine::DateTime> FireDates;
};
struct NotificationsClearedEvent {
    Notifications::NotificationId NotificationId;
};

/// The player has been shown the notification.
struct NotificationReceivedEvent {
    Notifications::NotificationId NotificationId;
    Engine::DateTime FireDate;
};
struct NotificationClickedEvent {
    Notifications::NotificationId NotificationId;
    Engine::DateTime FireDate;
};

}  // namespace Orvex::Notifications
