#pragma once

#include "engine/values/DateTime.h"

#include <string>
#include <string_view>

namespace TimeSpanExtension {

inline constexpr std::string_view DAY_KEY = "d";
inline constexpr std::string_view HOURS_KEY = "h";
inline constexpr std::string_view MINUTES_KEY = "m";
inline constexpr std::string_view SECONDS_KEY = "s";

/// A duration in short: "2 d", "5h 30m", "4m 7s", "45s".
std::string Convert(Engine::TimeSpan span);

}  // namespace TimeSpanExtension

namespace TimeUtils {

/// Notifications don't wake anybody: a time before nine in the morning becomes nine. Late evenings stay.
Engine::DateTime FixSilentTimeOfDay(Engine::DateTime localTime);
/// The same date at another time of day.
Engine::DateTime SetTimeOfDay(Engine::DateTime dateTime, Engine::TimeSpan timeOfDay);

}  // namespace TimeUtils
