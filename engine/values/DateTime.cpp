/*
 * Converts between a count of ticks and calendar dates, and between both and text. The ticks split
 * into whole days and a time of day, and the days are shifted to the 1970 epoch so that
 * std::chrono can do the calendar arithmetic. Sums and shifted dates are built through the tick
 * constructor, which holds the range check, so a result that leaves the calendar throws. Parsing
 * reports malformed text with an empty result instead.
 */
#include "engine/values/DateTime.h"

#include "engine/values/Format.h"
#include "engine/values/TextScan.h"

#include <algorithm>
#include <chrono>
#include <stdexcept>

namespace Engine {
namespace {

// Day 0 is 0001-01-01 here but 1970-01-01 for std::chrono::sys_days; this is the distance between
// them.
constexpr std::int64_t DaysToUnixEpoch = 719162;
// An exclusive bound: the last valid tick is one below it.
constexpr std::int64_t EndTicks = 3652059 * TimeSpan::TicksPerDay;  // the first day of the year 10000

std::int64_t DaysOf(int year, int month, int day) {
    const auto date = std::chrono::year(year) / month / day;
    // The year is tested as a plain int because std::chrono::year accepts a wider range than this
    // calendar. `ok()` catches days such as February 30.
    if (year < 1 || year > 9999 || !date.ok()) throw std::out_of_range("There is no such date");
    return std::chrono::sys_days(date).time_since_epoch().count() + DaysToUnixEpoch;
}

}  // namespace

DateTime::DateTime(std::int64_t ticks, Kind kind) : ticks(ticks), kind(kind) {
    if (ticks < 0 || ticks >= EndTicks) throw std::out_of_range("The date lies outside of the calendar");
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind)
    : DateTime(DaysOf(year, month, day) * TimeSpan::TicksPerDay + TimeSpan(hour, minute, second).Ticks(), kind) {}

DateTime::DateParts DateTime::GetDateParts() const {
    // The constructor keeps the ticks from being negative, so this division rounds down to the
    // start of the day.
    const std::chrono::sys_days day{std::chrono::days(ticks / TimeSpan::TicksPerDay - DaysToUnixEpoch)};
    const std::chrono::year_month_day date(day);
    return {
        static_cast<int>(date.year()), static_cast<int>(static_cast<unsigned>(date.month())),
        static_cast<int>(static_cast<unsigned>(date.day()))};
}

Engine::DayOfWeek DateTime::DayOfWeek() const {
    // Day 0 was a Monday, which is 1 in the enum, hence the added one. For 1970-01-01, (719162 +
    // 1) % 7 is 4, a Thursday.
    return static_cast<Engine::DayOfWeek>((ticks / TimeSpan::TicksPerDay + 1) % 7);
}

DateTime DateTime::operator+(TimeSpan span) const { return DateTime((TimeSpan(ticks) + span).Ticks(), kind); }

DateTime DateTime::AddMonths(int months) const {
    const auto [year, month, day] = GetDateParts();
    // A year and month without a day carries cleanly into the next year. January 31 plus one month
    // first becomes February, and the day is then cut to 28 or 29.
    const auto target = std::chrono::year(year) / month + std::chrono::months(months);
    const auto lastDay = static_cast<unsigned>((target / std::chrono::last).day());
    const auto date = DateTime(
        static_cast<int>(target.year()), static_cast<int>(static_cast<unsigned>(target.month())),
        std::min(day, static_cast<int>(lastDay)), 0, 0, 0, kind);
    // The date above was built at midnight, so the time of day has to be put back.
    return date + TimeOfDay();
}

std::string DateTime::ToString(TimeSpan localOffset) const {
    std::string text = ToText("yyyy-MM-ddTHH:mm:ss");
    // A quarter of a second is 2500000 ticks, written as ".2500000" and then cut to ".25".
    // Skipping zero keeps a bare point from being left behind.
    if (const auto fraction = ticks % TimeSpan::TicksPerSecond; fraction > 0) {
        text += Format(".{0:0000000}", fraction);
        text.erase(text.find_last_not_of('0') + 1);
    }
    if (kind == Kind::Utc) return text + "Z";
    if (kind == Kind::Unspecified) return text;
    return text + (localOffset < TimeSpan() ? "-" : "+") + localOffset.ToText("hh\\:mm");
}

std::string DateTime::ToText(std::string_view format) const {
    // `ToString` calls back with a pattern that is not empty, so the two do not recurse endlessly.
    if (format.empty()) return ToString();
    const auto [year, month, day] = GetDateParts();
    const auto time = TimeOfDay();
    std::string text;
    // Works on runs of one repeated character, whose length is the minimum number of digits: for
    // May, "M" gives 5 and "MM" gives 05. There is no quoting, so a field letter inside ordinary
    // text is replaced too.
    for (std::size_t i = 0; i < format.size();) {
        const char c = format[i];
        std::size_t runLength = 1;
        while (i + runLength < format.size() && format[i + runLength] == c) ++runLength;
        const auto append = [&](int value) { text += FormatArgument(value).ToText(std::string(runLength, '0')); };
        switch (c) {
            case 'y':
                append(runLength == 2 ? year % 100 : year);
                break;
            case 'M':
                append(month);
                break;
            case 'd':
                append(day);
                break;
            case 'H':
                append(time.Hours());
                break;
            case 'm':
                append(time.Minutes());
                break;
            case 's':
                append(time.Seconds());
                break;
            default:
                text.append(runLength, c);
        }
        i += runLength;
    }
    return text;
}

std::optional<DateTime::Parsed> DateTime::Parse(std::string_view text) {
    TextScan scan(text);
    // Reads a number after an expected separator, where 0 stands for no separator. A failure
    // becomes -1, which the lower bounds for hours, minutes and seconds reject.
    const auto next = [&](char separator, std::size_t digits) -> std::int64_t {
        return separator == 0 || scan.Take(separator) ? scan.Number(digits).value_or(-1) : -1;
    };
    const auto year = next(0, 4), month = next('-', 2), day = next('-', 2);
    const auto hour = next('T', 2), minute = next(':', 2), second = next(':', 2);
    const auto date = std::chrono::year(static_cast<int>(year)) / static_cast<int>(month) / static_cast<int>(day);
    if (year < 1 || !date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) {
        return {};
    }
    // Seven places make the fraction a count of ticks, so it can be added to the whole seconds at
    // the end.
    const auto fraction = scan.Take('.') ? scan.Fraction(7) : 0;
    if (!fraction) return {};
    auto kind = Kind::Unspecified;
    TimeSpan offset;
    // An offset makes the time local, even "+00:00". It is returned beside the value and not
    // applied to the ticks.
    const bool isNegative = scan.Take('-');
    if (isNegative || scan.Take('+')) {
        const auto hours = next(0, 2), minutes = next(':', 2);
        if (hours < 0 || hours > 14 || minutes < 0 || minutes > 59) return {};
        offset = TimeSpan(static_cast<int>(hours), static_cast<int>(minutes), 0);
        if (isNegative) offset = -offset;
        kind = Kind::Local;
    } else if (scan.Take('Z')) {
        kind = Kind::Utc;
    }
    if (!scan.IsAtEnd()) return {};
    const DateTime wholeSeconds(
        static_cast<int>(year), static_cast<int>(month), static_cast<int>(day), static_cast<int>(hour),
        static_cast<int>(minute), static_cast<int>(second), kind);
    return Parsed{DateTime(wholeSeconds.ticks + *fraction, kind), offset};
}

}  // namespace Engine
