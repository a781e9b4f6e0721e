/*
 * Computes fire dates from the device's current time and passes them to NotificationService under
 * the trigger's own id.
 */
#include "services/notifications/SampleTriggers.h"

#include "engine/frame/DeviceTime.h"
#include "services/notifications/NotificationService.h"

namespace Samples::Notifications::Triggers {

using Orvex::Notifications::NotificationService;

void DailyTrigger::Setup() {
    const auto today = Engine::DeviceTime::Now().Date();
    std::vector<Engine::DateTime> dates;
    for (const int day : days) {
        // Counts from midnight: day 1 and hour 18 give tomorrow at 18:00.
        for (const int hour : hours) dates.push_back(today.AddDays(day).AddHours(hour));
    }
    NotificationService::Singleton()->ScheduleNotification(NotificationId(), dates);
}

void TestTrigger::Setup() {
    const auto now = Engine::DeviceTime::Now();
    std::vector<Engine::DateTime> dates;
    // Taking off the current seconds lands on the full minute: 10:15:42 plus 5 gives 10:20:00.
    for (const int minute : minutes) dates.push_back(now.AddMinutes(minute).AddSeconds(-now.Second()));
    NotificationService::Singleton()->ScheduleNotification(NotificationId(), dates);
}

}  // namespace Samples::Notifications::Triggers
