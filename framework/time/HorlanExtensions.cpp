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
    const int ahead = (static_cast<int>(day) - static_cast<int>(start.DayOfWeek()) + 7) % 7;
    return start.Date().WithKind(Engine::DateTimeKind::Unspecified).AddDays(ahead);
}

int FormatToStelarTime(int milliseconds) {
    const int pace = static_cast<int>(Engine::Time::Scale());
    return pace > 0 ? milliseconds / pace : 0;
}

std::string ToShortFormattedTime(
    TimeSpan span, std::string_view delimiter, std::string_view daysSuffix, std::string_view hoursSuffix,
    std::string_view minutesSuffix, std::string_view secondsSuffix) {
    const auto time = Abs(span);
    const auto write = [&](int large, std::string_view largeSuffix, int small, std::string_view smallSuffix) {
        return Format("{0}{1}{2}{3:00}{4}", large, largeSuffix, delimiter, small, smallSuffix);
    };
    if (time.TotalDays() >= 1) return write(time.Days(), daysSuffix, time.Hours(), hoursSuffix);
    if (time.TotalHours() >= 1) return write(time.Hours(), hoursSuffix, time.Minutes(), minutesSuffix);
    return write(time.Minutes(), minutesSuffix, time.Seconds(), secondsSuffix);
}

std::string ToShortestCeilTimeFromSecToYears(
    TimeSpan span, std::string_view yearsSuffix, std::string_view monthsSuffix, std::string_view daysSuffix,
    std::string_view hoursSuffix, std::string_view minutesSuffix, std::string_view secondsSuffix) {
    const auto time = Abs(span);
    const auto write = [](float amount, std::string_view suffix) {
        return Format("{0}{1}", static_cast<int>(std::ceil(amount)), suffix);
    };
    const auto days = static_cast<float>(time.TotalDays());
    if (days > 730) return write(days / 365, yearsSuffix);
    if (days > 60) return write(days / 30, monthsSuffix);
    if (days > 2) return write(days, daysSuffix);
    const auto hours = static_cast<float>(time.TotalHours());
    if (hours > 1) return write(hours, hoursSuffix);
    const auto minutes = static_cast<float>(time.TotalMinutes());
    if (minutes > 1) return write(minutes, minutesSuffix);
    return write(static_cast<float>(time.TotalSeconds()), secondsSuffix);
}

std::string ToShortTimeFromSecToHours(
    TimeSpan span, std::string_view delimiter, std::string_view hoursSuffix, std::string_view minutesSuffix,
    std::string_view secondsSuffix) {
    const auto time = Abs(span);
    if (time.TotalSeconds() < 60) return Format("{0:00}{1}", time.Seconds(), secondsSuffix);
    if (time.TotalMinutes() < 10) {
        return Format("{0:00}{1}{2}{3:00}{4}", time.Minutes(), minutesSuffix, delimiter, time.Seconds(), secondsSuffix);
    }
    if (time.TotalMinutes() < 60) return Format("{0:00}{1}", time.Minutes(), minutesSuffix);
    const int hours = static_cast<int>(time.TotalHours());
    return Format("{0:00}{1}{2}{3:00}{4}", hours, hoursSuffix, delimiter, time.Minutes(), minutesSuffix);
}

}  // namespace HorlanExtensions
}  // namespace Orvex::HorlanLoop
