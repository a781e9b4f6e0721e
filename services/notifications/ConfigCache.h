#pragma once

#include "engine/tasks/Task.h"
#include "engine/values/OrderedMap.h"
#include "services/notifications/NotificationsConfig.h"

namespace Orvex::Notifications {

/// The configuration, indexed by ids. If an id occurs twice, the last one wins.
class ConfigCache final : public Engine::Object {
public:
    template <class Id, class Config>
    using Map = Engine::OrderedMap<Id, Engine::Ref<Config>>;

    /// Throws if the configuration is missing.
    Engine::Task<> LoadAsync();

    Engine::Ref<NotificationsConfig> config;
    Map<NotificationGroupId, NotificationGroupConfig> groups;
    Map<NotificationChannelId, NotificationChannelConfig> channels;
    Map<NotificationId, NotificationConfig> notifications;
    Map<NotificationChannelId, NotificationGroupConfig> groupsOfChannels;
    Map<NotificationId, NotificationChannelConfig> channelsOfNotifications;
};

}  // namespace Orvex::Notifications
