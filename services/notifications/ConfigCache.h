#pragma once

#include "engine/tasks/Task.h"
#include "engine/values/OrderedMap.h"
#include "services/notifications/NotificationsConfig.h"

namespace Orvex::Notifications {

/// The configuration, found by ids. Where an id stands there twice, the later one counts.
class ConfigCache final : public Engine::Object {
public:
    template <class Id, class Config>
    using Map = Engine::OrderedMap<Id, Engine::Ref<Config>>;

    /// Throws when there is none.
    Engine::Task<> LoadAsync();

    Engine::Ref<NotificationsConfig> config;
    Map<NotificationGroupId, NotificationGroupConfig> groups;
    Map<NotificationChannelId, NotificationChannelConfig> channels;
    Map<NotificationId, NotificationConfig> notifications;
    Map<NotificationChannelId, NotificationGroupConfig> groupsOfChannels;
    Map<NotificationId, NotificationChannelConfig> channelsOfNotifications;
};

}  // namespace Orvex::Notifications
