#pragma once

#include "engine/assets/Asset.h"
#include "services/notifications/NotificationIds.h"

#include <boost/describe/class.hpp>

namespace Orvex::Notifications {

/// A rule that decides when the player is reminded of one thing: it plans that notification, and clears it again.
class NotificationTrigger : public Engine::Asset {
public:
    const Notifications::NotificationId& NotificationId() const { return notificationId; }

    /// Once a launch, when `NotificationService` is ready: the time to begin to listen. Assets outlive that; an old
    /// subscription may still be there.
    virtual void Setup() = 0;

private:
    Notifications::NotificationId notificationId;

    BOOST_DESCRIBE_CLASS(NotificationTrigger, (Engine::Asset), (), (), (notificationId))
};

}  // namespace Orvex::Notifications
