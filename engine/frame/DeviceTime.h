#pragma once

#include "engine/values/DateTime.h"

#include <functional>

namespace Engine {

/// The clock and the time zone of the player's device. Thread-safe.
namespace DeviceTime {

DateTime UtcNow();
DateTime Now();

/// Returns the device's offset from UTC at a moment (UTC or local), including summer time.
TimeSpan OffsetAt(const DateTime& moment);
// A moment that already has the wanted kind is returned unchanged; one of unspecified kind is taken for the other kind.
DateTime ToLocal(const DateTime& moment);
DateTime ToUtc(const DateTime& moment);

/// Sets the clock and the zone's offset from UTC, for tests. An empty function restores the device's own.
void SetSource(std::function<DateTime()> utcNow);
void SetZone(std::function<TimeSpan(const DateTime&)> offsetAtUtc);

}  // namespace DeviceTime

}  // namespace Engine
