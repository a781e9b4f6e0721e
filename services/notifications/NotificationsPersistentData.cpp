#include "services/notifications/NotificationsPersistentData.h"

#include "engine/frame/DeviceTime.h"

#include <cstdint>
#include <limits>

namespace Orvex::Notifications::PersistentData {

std::vector<std::string> NotificationsPersistentDataProvider::GetNotificationIdentifiers(const NotificationId& id) {
    std::vector<std::string> identifiers;
    for (const auto& notification : GetNotifications()) {
        if (notification.Id == id.Id()) identifiers.push_back(notification.NotificationIdentifier);
    }
    return identifiers;
}

int NotificationsPersistentDataProvider::GetNextNotificationIdentifier() {
    auto& last = Data().NotificationIdentifier;
    const auto next = (std::int64_t{last} + 1) % std::numeric_limits<int>::max();
    last = next > 1 ? static_cast<int>(next) : 1;
    SaveImmediate();
    return last;
}

void NotificationsPersistentDataProvider::RegisterNotification(
    const NotificationId& id, int identifier, Engine::DateTime fireDate) {
    Data().Notifications.push_back({id.Id(), std::to_string(identifier), fireDate});
    SaveImmediate();
}

void NotificationsPersistentDataProvider::ClearNotifications(const NotificationId& id) {
    std::erase_if(Data().Notifications, [&](const auto& notification) { return notification.Id == id.Id(); });
    SaveImmediate();
}

void NotificationsPersistentDataProvider::ClearExpiredNotifications() {
    const auto now = Engine::DeviceTime::Now();
    std::erase_if(Data().Notifications, [&](const auto& notification) { return notification.FireDate < now; });
    SaveImmediate();
}

}  // namespace Orvex::Notifications::PersistentData
