#pragma once

#include "services/notifications/NotificationTrigger.h"

#include <vector>

#include <boost/describe/class.hpp>

/// For trying reminders out, and to copy from. They work when the configuration "Notifications" lists them.
namespace Samples::Notifications::Triggers {

/// On each of the days (0 is today) at each of the hours.
class DailyTrigger final : public Orvex::Notifications::NotificationTrigger {
public:
    void Setup() override;

private:
    std::vector<int> days;
    std::vector<int> hours;

    BOOST_DESCRIBE_CLASS(DailyTrigger, (Orvex::Notifications::NotificationTrigger), (), (), (days, hours))
};

/// So many minutes after the start, when that minute begins.
class TestTrigger final : public Orvex::Notifications::NotificationTrigger {
public:
    void Setup() override;

private:
    std::vector<int> minutes;

    BOOST_DESCRIBE_CLASS(TestTrigger, (Orvex::Notifications::NotificationTrigger), (), (), (minutes))
};

}  // namespace Samples::Notifications::Triggers
