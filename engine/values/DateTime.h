#pragma once

#include "engine/values/TimeSpan.h"

#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include <boost/describe/enum.hpp>

namespace Engine {

enum class DateTimeKind { Unspecified, Utc, Local };
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };
BOOST_DESCRIBE_ENUM(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

/// A date and time, in ticks of 100 nanoseconds since the beginning of the year 1, with the kind of clock that it was
/// read from.
///
/// Comparison and subtraction only look at the ticks. Convert different kinds first (`DeviceTime`).
class DateTime {
public:
    using Kind = DateTimeKind;

    constexpr DateTime() = default;
    /// Throws if the date is outside the years 1 to 9999.
    explicit DateTime(std::int64_t ticks, Kind kind = Kind::Unspecified);
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);

    static DateTime UnixEpoch() { return DateTime(1970, 1, 1, 0, 0, 0, Kind::Utc); }

    std::int64_t Ticks() const { return ticks; }
    Kind GetKind() const { return kind; }
    /// Returns the same ticks with another kind, without converting them.
    DateTime WithKind(Kind value) const { return DateTime(ticks, value); }

    int Year() const { return GetDateParts().year; }
    int Month() const { return GetDateParts().month; }
    int Day() const { return GetDateParts().day; }
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    Engine::DayOfWeek DayOfWeek() const;
    /// The same day at midnight.
    DateTime Date() const { return DateTime(ticks - ticks % TimeSpan::TicksPerDay, kind); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks % TimeSpan::TicksPerDay); }

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(const DateTime& other) const { return TimeSpan(ticks - other.ticks); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    /// Keeps the day, or takes the month's last one if the month is shorter.
    DateTime AddMonths(int months) const;

    bool operator==(const DateTime& other) const { return ticks == other.ticks; }
    auto operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }

    /// Returns, for example, "2024-05-06T07:08:09.25Z". The fraction is left out if it is zero. UTC ends with Z, a
    /// local time with `localOffset`, an unspecified one with nothing.
    std::string ToString(TimeSpan localOffset = {}) const;
    /// Formats by a pattern such as "yyyy-MM-dd HH:mm:ss". An empty pattern gives `ToString()`.
    std::string ToText(std::string_view format) const;

    struct Parsed;
    /// Parses the output of `ToString`. The offset is set for local times only.
    static std::optional<Parsed> Parse(std::string_view text);

private:
    struct DateParts {
        int year, month, day;
    };
    DateParts GetDateParts() const;

    std::int64_t ticks = 0;
    Kind kind = Kind::Unspecified;
};

struct DateTime::Parsed {
    DateTime value;
    TimeSpan offset;
};

}  // namespace Engine

template <>
struct std::hash<Engine::DateTime> {
    std::size_t operator()(const Engine::DateTime& moment) const noexcept {
        return std::hash<std::int64_t>()(moment.Ticks());
    }
};
