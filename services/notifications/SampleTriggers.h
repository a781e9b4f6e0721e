#pragma once

#include "services/notifications/NotificationTrigger.h"

#include <vector>

#include <boost/describe/class.hpp>

/// Sample triggers, for trying out notifications and as a starting point. They work when the configuration
/// "Notifications" lists them.
namespace Samples::Notifications::Triggers {

/// Notifies on each of the days (0 is today) at each of the hours.
class DailyTrigger final : public Orvex::Notifications::NotificationTrigger {
public:
    void Setup() override;

private:
    std::vector<int> days;
    std::vector<int> hours;

    BOOST_DESCRIBE_CLASS(DailyTrigger, (Orvex::Notifications::NotificationTrigger), (), (), (days, hours))
};

/// Notifies these numbers of minutes after the start, on the full minute.
class TestTrigger final : public Orvex::Notifications::NotificationTrigger {
public:
    void Setup() override;

private:
    std::vector<int> minutes;

    BOOST_DESCRIBE_CLASS(TestTrigger, (Orvex::Notifications::NotificationTrigger), (), (), (minutes))
};

}  // namespace Samples::Notifications::Triggers
