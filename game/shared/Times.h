#pragma once

#include "engine/values/DateTime.h"

#include <string>
#include <string_view>

namespace TimeSpanExtension {

inline constexpr std::string_view DAY_KEY = "d";
inline constexpr std::string_view HOURS_KEY = "h";
inline constexpr std::string_view MINUTES_KEY = "m";
inline constexpr std::string_view SECONDS_KEY = "s";

/// Formats a duration briefly: "2 d", "5h 30m", "4m 7s", "45s".
std::string Convert(Engine::TimeSpan span);

}  // namespace TimeSpanExtension

namespace TimeUtils {

/// Moves times before 9:00 to 9:00, so that notifications don't wake anybody. Late evenings stay unchanged.
Engine::DateTime FixSilentTimeOfDay(Engine::DateTime localTime);
/// The same date at another time of day.
Engine::DateTime SetTimeOfDay(Engine::DateTime dateTime, Engine::TimeSpan timeOfDay);

}  // namespace TimeUtils
