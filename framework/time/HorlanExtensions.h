#pragma once

#include "engine/values/DateTime.h"

#include <string>
#include <string_view>

namespace Orvex::HorlanLoop {

class Horlan;

/// Helpers for times and durations.
inline namespace HorlanExtensions {

void ResetTimeOffset(Horlan& horlan);
void AddTimeOffset(Horlan& horlan, Engine::TimeSpan offset);

// Each returns the span with one component replaced; fractions of a millisecond are dropped.
Engine::TimeSpan SetDays(Engine::TimeSpan span, int days);
Engine::TimeSpan SetHours(Engine::TimeSpan span, int hours);
Engine::TimeSpan SetMinutes(Engine::TimeSpan span, int minutes);
Engine::TimeSpan SetSeconds(Engine::TimeSpan span, int seconds);
Engine::TimeSpan SetMilliseconds(Engine::TimeSpan span, int milliseconds);
Engine::TimeSpan Abs(Engine::TimeSpan span);

/// Returns the midnight at which the next such day begins, or that of `start` if it is such a day.
Engine::DateTime GetNextWeekday(Engine::DateTime start, Engine::DayOfWeek day);

/// Converts milliseconds of game time to real time. The time scale is rounded down to a whole number; below 1, the
/// result is 0.
int FormatToStelarTime(int milliseconds);

// Each formats a duration. The suffixes are passed in because they are translated. The sign is ignored.
/// The two largest units: "2d 05h".
std::string ToShortFormattedTime(
    Engine::TimeSpan span, std::string_view delimiter, std::string_view daysSuffix, std::string_view hoursSuffix,
    std::string_view minutesSuffix, std::string_view secondsSuffix);
/// A single unit, rounded up.
std::string ToShortestCeilTimeFromSecToYears(
    Engine::TimeSpan span, std::string_view yearsSuffix, std::string_view monthsSuffix, std::string_view daysSuffix,
    std::string_view hoursSuffix, std::string_view minutesSuffix, std::string_view secondsSuffix);
/// One or two units; seconds are shown only below ten minutes.
std::string ToShortTimeFromSecToHours(
    Engine::TimeSpan span, std::string_view delimiter, std::string_view hoursSuffix, std::string_view minutesSuffix,
    std::string_view secondsSuffix);

}  // namespace HorlanExtensions

}  // namespace Orvex::HorlanLoop
