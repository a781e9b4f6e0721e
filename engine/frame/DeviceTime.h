#pragma once

#include "engine/values/DateTime.h"

#include <functional>

namespace Engine {

/// The clock and the time zone of the player's device. For any thread.
namespace DeviceTime {

DateTime UtcNow();
DateTime Now();

/// How far the device's zone is ahead at that moment, be it universal or local; summer time counts.
TimeSpan OffsetAt(const DateTime& moment);
// What has that kind already comes back as it is; a moment without a kind is taken for the other one.
DateTime ToLocal(const DateTime& moment);
DateTime ToUtc(const DateTime& moment);

/// Tests set the clock, and how far the zone is ahead of a universal moment. Empty: the device's own.
void SetSource(std::function<DateTime()> utcNow);
void SetZone(std::function<TimeSpan(const DateTime&)> offsetAtUtc);

}  // namespace DeviceTime

}  // namespace Engine
