#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "services/notifications/ConfigCache.h"
#include "services/notifications/INotificationPlatform.h"
#include "services/notifications/NotificationsPersistentData.h"

#include <concepts>
#include <ranges>
#include <string_view>
#include <utility>
#include <vector>

namespace Orvex::Notifications {

/// Schedules notifications, by the device's local time. The triggers in the configuration "Notifications" decide when.
/// Scheduling and clearing throw until the service is initialised.
class NotificationService final : public Core::InitializableInstance, public Core::SingletonOf<NotificationService> {
public:
    /// Starts the service, then sets up the triggers.
    template <std::derived_from<INotificationPlatform> T>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        co_await Initialize("NotificationService", [this, token] { return StartAsync(Engine::Make<T>(), token); });
        SetupTriggers();
    }

    /// Replaces everything that was scheduled under this id.
    void ScheduleNotification(const NotificationId& id, const std::vector<Engine::DateTime>& localFireDates);
    void ClearNotifications(const NotificationId& id);
    void ClearAllNotifications();
    /// Returns everything that was scheduled, including what has been cleared since. Past notifications are dropped at
    /// the next start.
    const std::vector<PersistentData::NotificationData>& GetScheduledNotifications() const;

    auto Groups() const { return std::views::values(cache->groups); }
    auto Channels() const { return std::views::values(cache->channels); }
    auto Notifications() const { return std::views::values(cache->notifications); }
    const auto& Triggers() const { return cache->config->Triggers(); }
    // Null if there is none.
    Engine::Ref<NotificationGroupConfig> GetGroup(const NotificationGroupId& id) const;
    Engine::Ref<NotificationChannelConfig> GetChannel(const NotificationChannelId& id) const;
    Engine::Ref<NotificationConfig> GetNotification(const NotificationId& id) const;
    Engine::Ref<NotificationGroupConfig> GetChannelGroup(const NotificationChannelId& id) const;
    Engine::Ref<NotificationChannelConfig> GetNotificationChannel(const NotificationId& id) const;
    Engine::Ref<NotificationGroupConfig> GetNotificationGroup(const NotificationId& id) const;

private:
    Engine::Task<> StartAsync(Engine::Own<INotificationPlatform> newPlatform, Engine::CancellationToken token);
    void SetupTriggers();

    Engine::Ref<PersistentData::NotificationsPersistentDataProvider> provider;
    Engine::Own<INotificationPlatform> platform;
    Engine::Own<ConfigCache> cache = Engine::Make<ConfigCache>();
};

}  // namespace Orvex::Notifications
