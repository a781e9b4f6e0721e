#pragma once

#include "engine/values/DateTime.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "services/notifications/NotificationIds.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Notifications::PersistentData {

/// A notification that the platform was asked to show.
struct NotificationData {
    std::string Id;
    std::string NotificationIdentifier;  // its number on the platform
    Engine::DateTime FireDate;           // local
};
BOOST_DESCRIBE_STRUCT(NotificationData, (), (Id, NotificationIdentifier, FireDate))

struct NotificationsPersistentData : Orvex::PersistentData::IPersistentData {
    int NotificationIdentifier = 0;  // the last one assigned
    std::vector<NotificationData> Notifications;
};
BOOST_DESCRIBE_STRUCT(NotificationsPersistentData, (), (NotificationIdentifier, Notifications))

class NotificationsPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<NotificationsPersistentData> {
public:
    NotificationsPersistentDataProvider() { UseOrvexComponents(); }

    const std::vector<NotificationData>& GetNotifications() { return Data().Notifications; }
    std::vector<std::string> GetNotificationIdentifiers(const NotificationId& id);

    // These save the record at once.
    int GetNextNotificationIdentifier();
    void RegisterNotification(const NotificationId& id, int identifier, Engine::DateTime fireDate);
    void ClearNotifications(const NotificationId& id);
    /// Removes notifications that are past, by the device's clock.
    void ClearExpiredNotifications();
};

}  // namespace Orvex::Notifications::PersistentData
