#pragma once

#include "engine/values/DateTime.h"

#include <string>
#include <string_view>

namespace Orvex::HorlanLoop {

class Horlan;

/// Small things around times.
inline namespace HorlanExtensions {

void ResetTimeOffset(Horlan& horlan);
void AddTimeOffset(Horlan& horlan, Engine::TimeSpan offset);

// The same span with one part replaced; fractions of a millisecond are dropped.
Engine::TimeSpan SetDays(Engine::TimeSpan span, int days);
Engine::TimeSpan SetHours(Engine::TimeSpan span, int hours);
Engine::TimeSpan SetMinutes(Engine::TimeSpan span, int minutes);
Engine::TimeSpan SetSeconds(Engine::TimeSpan span, int seconds);
Engine::TimeSpan SetMilliseconds(Engine::TimeSpan span, int milliseconds);
Engine::TimeSpan Abs(Engine::TimeSpan span);

/// The midnight of the next such day; that of `start` itself if it is one.
Engine::DateTime GetNextWeekday(Engine::DateTime start, Engine::DayOfWeek day);

/// How long a wait of the game's time takes the player, by whole steps of the time scale; 0 while the game stands
/// still.
int FormatToStelarTime(int milliseconds);

// Durations in words; the suffixes are the caller's, since they are translated. Signs don't count.
/// The two largest units: "2d 05h".
std::string ToShortFormattedTime(
    Engine::TimeSpan span, std::string_view delimiter, std::string_view daysSuffix, std::string_view hoursSuffix,
    std::string_view minutesSuffix, std::string_view secondsSuffix);
/// One unit, rounded up.
std::string ToShortestCeilTimeFromSecToYears(
    Engine::TimeSpan span, std::string_view yearsSuffix, std::string_view monthsSuffix, std::string_view daysSuffix,
    std::string_view hoursSuffix, std::string_view minutesSuffix, std::string_view secondsSuffix);
/// As fine as it matters: seconds only below ten minutes.
std::string ToShortTimeFromSecToHours(
    Engine::TimeSpan span, std::string_view delimiter, std::string_view hoursSuffix, std::string_view minutesSuffix,
    std::string_view secondsSuffix);

}  // namespace HorlanExtensions

}  // namespace Orvex::HorlanLoop
