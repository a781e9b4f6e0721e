#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/IInitializableInstance.h"
#include "services/notifications/NotificationsConfig.h"

#include <string>
#include <vector>

namespace Orvex::Notifications {

/// Shows notifications at their time, even while the game isn't running.
class INotificationPlatform : public virtual Core::IInitializableInstance {
public:
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
    virtual void ScheduleNotification(
        const NotificationConfig& notificationConfig, int notificationIdentifier, Engine::DateTime localFireDate) = 0;
    /// Cancels those of the notifications that have not been shown yet.
    virtual void ClearNotifications(const std::vector<std::string>& identifiers) = 0;
};

}  // namespace Orvex::Notifications
