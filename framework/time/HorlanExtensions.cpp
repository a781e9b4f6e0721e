/*
 * Calculates with durations and dates and turns durations into short texts. The two offset helpers
 * go through the clock's own setter, so its check, saving and event apply to them as well. The
 * formatters drop the sign first and then pick their units by the total length, so the order of
 * their comparisons matters.
 */
#include "framework/time/HorlanExtensions.h"

#include "engine/frame/Time.h"
#include "engine/values/Format.h"
#include "framework/time/Horlan.h"

#include <cmath>

namespace Orvex::HorlanLoop {

using Engine::DateTime;
using Engine::DayOfWeek;
using Engine::Format;
using Engine::TimeSpan;

inline namespace HorlanExtensions {

void ResetTimeOffset(Horlan& horlan) { horlan.SetTimeOffset({}); }
void AddTimeOffset(Horlan& horlan, TimeSpan offset) { horlan.SetTimeOffset(horlan.TimeOffset() + offset); }

TimeSpan SetDays(TimeSpan s, int days) { return {days, s.Hours(), s.Minutes(), s.Seconds(), s.Milliseconds()}; }
TimeSpan SetHours(TimeSpan s, int hours) { return {s.Days(), hours, s.Minutes(), s.Seconds(), s.Milliseconds()}; }
TimeSpan SetMinutes(TimeSpan s, int minutes) { return {s.Days(), s.Hours(), minutes, s.Seconds(), s.Milliseconds()}; }
TimeSpan SetSeconds(TimeSpan s, int seconds) { return {s.Days(), s.Hours(), s.Minutes(), seconds, s.Milliseconds()}; }
TimeSpan SetMilliseconds(TimeSpan s, int milliseconds) {
    return {s.Days(), s.Hours(), s.Minutes(), s.Seconds(), milliseconds};
}
TimeSpan Abs(TimeSpan span) { return span < TimeSpan() ? -span : span; }

DateTime GetNextWeekday(DateTime start, DayOfWeek day) {
    // Adding 7 before taking the remainder keeps the result between 0 and 6: from a day numbered 5
    // to one numbered 1 it is (1 - 5 + 7) % 7 = 3, and from a day to itself 0.
    const int daysAhead = (static_cast<int>(day) - static_cast<int>(start.DayOfWeek()) + 7) % 7;
    // The result belongs to no time zone, so a caller that needs a kind must set it.
    return start.Date().WithKind(Engine::DateTimeKind::Unspecified).AddDays(daysAhead);
}

int FormatToStelarTime(int milliseconds) {
    const int scale = static_cast<int>(Engine::Time::Scale());
    // An integer division: 1000 at a scale of 2.9 gives 1000 / 2 = 500. The check prevents a
    // division by zero when the scale is below 1.
    return scale > 0 ? milliseconds / scale : 0;
}

std::string ToShortFormattedTime(
    TimeSpan span, std::string_view delimiter, std::string_view daysSuffix, std::string_view hoursSuffix,
    std::string_view minutesSuffix, std::string_view secondsSuffix) {
    const auto time = Abs(span);
    // Only the smaller unit is padded to two digits, so 26 hours give 1 day and "02" hours.
    const auto format = [&](int large, std::string_view largeSuffix, int small, std::string_view smallSuffix) {
        return Format("{0}{1}{2}{3:00}{4}", large, largeSuffix, delimiter, small, smallSuffix);
    };
    if (time.TotalDays() >= 1) return format(time.Days(), daysSuffix, time.Hours(), hoursSuffix);
    if (time.TotalHours() >= 1) return format(time.Hours(), hoursSuffix, time.Minutes(), minutesSuffix);
    // Below one minute, the minutes still appear, as 0.
    return format(time.Minutes(), minutesSuffix, time.Seconds(), secondsSuffix);
}

std::string ToShortestCeilTimeFromSecToYears(
    TimeSpan span, std::string_view yearsSuffix, std::string_view monthsSuffix, std::string_view daysSuffix,
    std::string_view hoursSuffix, std::string_view minutesSuffix, std::string_view secondsSuffix) {
    const auto time = Abs(span);
    // A unit that has begun counts in full: 61 days / 30 is about 2.03 and becomes 3 months.
    const auto format = [](double total, float unit, std::string_view suffix) {
        return Format("{0}{1}", static_cast<int>(std::ceil(static_cast<float>(total) / unit)), suffix);
    };
    // The limits are exclusive, and a unit stays in use beyond one of the next larger: exactly 2
    // days are shown as 48 hours, 730 days as 25 months and 731 days as 3 years.
    if (time.TotalDays() > 730) return format(time.TotalDays(), 365, yearsSuffix);
    if (time.TotalDays() > 60) return format(time.TotalDays(), 30, monthsSuffix);
    if (time.TotalDays() > 2) return format(time.TotalDays(), 1, daysSuffix);
    if (time.TotalHours() > 1) return format(time.TotalHours(), 1, hoursSuffix);
    if (time.TotalMinutes() > 1) return format(time.TotalMinutes(), 1, minutesSuffix);
    return format(time.TotalSeconds(), 1, secondsSuffix);
}

std::string ToShortTimeFromSecToHours(
    TimeSpan span, std::string_view delimiter, std::string_view hoursSuffix, std::string_view minutesSuffix,
    std::string_view secondsSuffix) {
    const auto time = Abs(span);
    if (time.TotalSeconds() < 60) return Format("{0:00}{1}", time.Seconds(), secondsSuffix);
    if (time.TotalMinutes() < 10) {
        return Format("{0:00}{1}{2}{3:00}{4}", time.Minutes(), minutesSuffix, delimiter, time.Seconds(), secondsSuffix);
    }
    // Seconds are cut off here, not rounded: 12 minutes 45 seconds are shown as 12 minutes.
    if (time.TotalMinutes() < 60) return Format("{0:00}{1}", time.Minutes(), minutesSuffix);
    // The total is used because there is no unit for days: 1 day and 2 hours give 26 hours.
    const int hours = static_cast<int>(time.TotalHours());
    return Format("{0:00}{1}{2}{3:00}{4}", hours, hoursSuffix, delimiter, time.Minutes(), minutesSuffix);
}

}  // namespace HorlanExtensions
}  // namespace Orvex::HorlanLoop
