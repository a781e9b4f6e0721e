#pragma once

#include "engine/assets/Asset.h"
#include "services/notifications/NotificationIds.h"

#include <boost/describe/class.hpp>

namespace Orvex::Notifications {

/// A rule that decides when to schedule one notification, and when to clear it.
class NotificationTrigger : public Engine::Asset {
public:
    const Notifications::NotificationId& NotificationId() const { return notificationId; }

    /// Called once per run of the program, when `NotificationService` is ready: the place to subscribe. Assets can
    /// outlive a run, so end any old subscription first.
    virtual void Setup() = 0;

private:
    Notifications::NotificationId notificationId;

    BOOST_DESCRIBE_CLASS(NotificationTrigger, (Engine::Asset), (), (), (notificationId))
};

}  // namespace Orvex::Notifications
