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

/// Plans what the player is reminded of, by the device's own clock. When that is, the triggers of the configuration
/// "Notifications" decide. Planning and clearing throw before the start.
class NotificationService final : public Core::InitializableInstance, public Core::SingletonOf<NotificationService> {
public:
    /// Sets the triggers up at the end.
    template <std::derived_from<INotificationPlatform> T>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        co_await Initialize("NotificationService", [this, token] { return StartAsync(Engine::Make<T>(), token); });
        SetupTriggers();
    }

    /// In the place of all that was planned under this id.
    void ScheduleNotification(const NotificationId& id, const std::vector<Engine::DateTime>& localFireDates);
    void ClearNotifications(const NotificationId& id);
    void ClearAllNotifications();
    /// What was planned, also what has been cleared since, until its time has come.
    const std::vector<PersistentData::NotificationData>& GetScheduledNotifications() const;

    auto Groups() const { return std::views::values(cache->groups); }
    auto Channels() const { return std::views::values(cache->channels); }
    auto Notifications() const { return std::views::values(cache->notifications); }
    const auto& Triggers() const { return cache->config->Triggers(); }
    // Empty when there is none.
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
