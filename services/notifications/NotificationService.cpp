#include "services/notifications/NotificationService.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "services/notifications/NotificationEvents.h"

namespace Orvex::Notifications {

namespace Trace = Core::Logging::Trace;

namespace {

constexpr std::string_view Tag = "NotificationService";

template <class Map>
typename Map::mapped_type Find(const Map& map, const typename Map::key_type& id) {
    const auto* found = map.TryGet(id);
    return found ? *found : typename Map::mapped_type();
}

}  // namespace

Engine::Task<> NotificationService::StartAsync(
    Engine::Own<INotificationPlatform> newPlatform, Engine::CancellationToken token) {
    platform = std::move(newPlatform);
    co_await Orvex::PersistentData::LoadOrResetAsync(provider);
    provider->ClearExpiredNotifications();
    co_await cache->LoadAsync();
    co_await platform->InitializeAsync(token);
}

void NotificationService::SetupTriggers() {
    for (const auto& trigger : Triggers()) {
        Trace::Debug("NotificationScheduler", "Setup trigger: " + trigger->NotificationId().Id());
        Engine::Log::Guard([&] { trigger->Setup(); });
    }
}

void NotificationService::ScheduleNotification(
    const NotificationId& id, const std::vector<Engine::DateTime>& localFireDates) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    const auto config = GetNotification(id);
    if (!config) return Trace::Fatal(Tag, Engine::Format("Notification config for Id={0} not found.", id.Id()));
    if (localFireDates.empty()) {
        return Trace::Fatal(Tag, Engine::Format("Notification Id={0}, Invalid fire dates: null or empty.", id.Id()));
    }
    platform->ClearNotifications(provider->GetNotificationIdentifiers(id));
    provider->ClearNotifications(id);
    for (const auto& date : localFireDates) {
        const int identifier = provider->GetNextNotificationIdentifier();
        provider->RegisterNotification(id, identifier, date);
        Trace::Debug(
            Tag, Engine::Format(
                     "Schedule notification: '{0}', Date='{1}', Identifier={2}", id.Id(), date.ToText({}), identifier));
        platform->ScheduleNotification(*config, identifier, date);
    }
    EventRouting::EventRouter::Singleton()->Publish(
        NotificationsScheduledEvent{.NotificationId = id, .FireDates = localFireDates});
}

void NotificationService::ClearNotifications(const NotificationId& id) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    platform->ClearNotifications(provider->GetNotificationIdentifiers(id));
    EventRouting::EventRouter::Singleton()->Publish(NotificationsClearedEvent{.NotificationId = id});
}

void NotificationService::ClearAllNotifications() {
    for (const auto& [id, config] : cache->notifications) ClearNotifications(id);
}

const std::vector<PersistentData::NotificationData>& NotificationService::GetScheduledNotifications() const {
    return provider->GetNotifications();
}

Engine::Ref<NotificationGroupConfig> NotificationService::GetGroup(const NotificationGroupId& id) const {
    return Find(cache->groups, id);
}
Engine::Ref<NotificationChannelConfig> NotificationService::GetChannel(const NotificationChannelId& id) const {
    return Find(cache->channels, id);
}
Engine::Ref<NotificationConfig> NotificationService::GetNotification(const NotificationId& id) const {
    return Find(cache->notifications, id);
}
Engine::Ref<NotificationGroupConfig> NotificationService::GetChannelGroup(const NotificationChannelId& id) const {
    return Find(cache->groupsOfChannels, id);
}
Engine::Ref<NotificationChannelConfig> NotificationService::GetNotificationChannel(const NotificationId& id) const {
    return Find(cache->channelsOfNotifications, id);
}
Engine::Ref<NotificationGroupConfig> NotificationService::GetNotificationGroup(const NotificationId& id) const {
    const auto channel = GetNotificationChannel(id);
    return channel ? GetChannelGroup(channel->ChannelId()) : Engine::Ref<NotificationGroupConfig>();
}

}  // namespace Orvex::Notifications
