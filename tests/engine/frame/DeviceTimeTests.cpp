/*
 * Checks the conversion between UTC and local time, first with a time zone from the environment,
 * then with a clock and zone set by the test. Both are global, so each test restores them.
 */
#include "engine/frame/DeviceTime.h"

#include <ctime>

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(DeviceTime, FollowsTheTimeZoneThroughSummerAndWinter) {
    ::setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    ::tzset();
    struct Case {
        DateTime utc;
        int hoursAhead;
    };
    // The clocks change at 01:00 UTC: in March 01:59:59 is followed by 03:00. In October 02:00
    // occurs twice, and the last case is the second, in winter time.
    const Case cases[] = {
        {DateTime(2024, 1, 15, 12, 0, 0, DateTimeKind::Utc), 1},
        {DateTime(2024, 3, 31, 0, 59, 59, DateTimeKind::Utc), 1},
        {DateTime(2024, 3, 31, 1, 0, 0, DateTimeKind::Utc), 2},
        {DateTime(2024, 10, 27, 1, 0, 0, DateTimeKind::Utc), 1},
    };
    for (const auto& [utc, hoursAhead] : cases) {
        const auto local = DeviceTime::ToLocal(utc);
        EXPECT_EQ(local - utc, TimeSpan::FromHours(hoursAhead)) << utc.ToString();
        EXPECT_EQ(DeviceTime::ToUtc(local), utc) << utc.ToString();
        EXPECT_EQ(DeviceTime::OffsetAt(local), TimeSpan::FromHours(hoursAhead)) << utc.ToString();
    }
    ::unsetenv("TZ");
    ::tzset();
}

TEST(DeviceTime, CanBeSet) {
    const DateTime noon(2030, 5, 6, 12, 0, 0, DateTimeKind::Utc);
    DeviceTime::SetSource([=] { return noon; });
    DeviceTime::SetZone([](const DateTime&) { return TimeSpan::FromHours(-3); });
    EXPECT_EQ(DeviceTime::UtcNow(), noon);
    EXPECT_EQ(DeviceTime::Now().ToString(DeviceTime::OffsetAt(noon)), "2030-05-06T09:00:00-03:00");
    // Empty functions bring back the real clock and zone.
    DeviceTime::SetSource({});
    DeviceTime::SetZone({});
    EXPECT_NE(DeviceTime::UtcNow(), noon);
}

}  // namespace
}  // namespace Engine
