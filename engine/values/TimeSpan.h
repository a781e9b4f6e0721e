#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// A duration in ticks of 100 nanoseconds; may be negative. Throws if a result doesn't fit.
class TimeSpan {
public:
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(std::int64_t ticks) : ticks(ticks) {}
    TimeSpan(int hours, int minutes, int seconds) : TimeSpan(0, hours, minutes, seconds) {}
    TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0);

    static TimeSpan FromDays(double days) { return FromTicks(days * TicksPerDay); }
    static TimeSpan FromHours(double hours) { return FromTicks(hours * TicksPerHour); }
    static TimeSpan FromMinutes(double minutes) { return FromTicks(minutes * TicksPerMinute); }
    static TimeSpan FromSeconds(double seconds) { return FromTicks(seconds * TicksPerSecond); }
    static TimeSpan FromMilliseconds(double milliseconds) { return FromTicks(milliseconds * TicksPerMillisecond); }

    constexpr std::int64_t Ticks() const { return ticks; }

    // The parts of the duration: 26.5 hours are 1 day, 2 hours and 30 minutes.
    constexpr int Days() const { return static_cast<int>(ticks / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(ticks / TicksPerMillisecond % 1000); }

    // The whole duration in one unit.
    constexpr double TotalDays() const { return static_cast<double>(ticks) / TicksPerDay; }
    constexpr double TotalHours() const { return static_cast<double>(ticks) / TicksPerHour; }
    constexpr double TotalMinutes() const { return static_cast<double>(ticks) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(ticks) / TicksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(ticks) / TicksPerMillisecond; }

    TimeSpan operator+(TimeSpan other) const;
    TimeSpan operator-(TimeSpan other) const;
    TimeSpan operator-() const;
    TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

    /// Returns, for example, "1.02:03:04.5000000". Days and fraction are left out if they are zero.
    std::string ToString() const;
    /// Formats by a pattern of d, h, m, s and f (fraction), without the sign. Other characters need a backslash or
    /// quotes: "d\d\ hh\h" gives "2d 05h". An empty pattern gives `ToString()`.
    std::string ToText(std::string_view format) const;
    /// Parses the output of `ToString`.
    static std::optional<TimeSpan> Parse(std::string_view text);

private:
    static TimeSpan FromTicks(double ticks);

    std::int64_t ticks = 0;
};

}  // namespace Engine

template <>
struct std::hash<Engine::TimeSpan> {
    std::size_t operator()(Engine::TimeSpan span) const noexcept { return std::hash<std::int64_t>()(span.Ticks()); }
};
