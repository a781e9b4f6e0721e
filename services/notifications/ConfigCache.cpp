#include "services/notifications/ConfigCache.h"

#include "framework/assets/DataLoader.h"

#include <stdexcept>

namespace Orvex::Notifications {

Engine::Task<> ConfigCache::LoadAsync() {
    config = co_await AssetManagement::DataLoader::Singleton()->LoadConfigAsync<NotificationsConfig>("Notifications");
    if (!config) throw std::runtime_error("\"NotificationsConfig\" not exists.");
    for (const auto& group : config->Groups()) {
        groups.insert_or_assign(group->GroupId(), group);
        for (const auto& channel : group->Channels()) {
            channels.insert_or_assign(channel->ChannelId(), channel);
            groupsOfChannels.insert_or_assign(channel->ChannelId(), group);
            for (const auto& notification : channel->Notifications()) {
                notifications.insert_or_assign(notification->NotificationId(), notification);
                channelsOfNotifications.insert_or_assign(notification->NotificationId(), channel);
            }
        }
    }
}

}  // namespace Orvex::Notifications
