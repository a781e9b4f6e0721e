/*
 * Does the checked arithmetic of time spans and converts them to text and back. Spans built from
 * parts or fractional units pass through `FromTicks`, which rounds and checks the range, while
 * sums and differences are checked as integers. `ToString` writes a fixed format that `Parse`
 * reads again; `ToText` follows a pattern given by the caller. Arithmetic that leaves the range
 * throws, but `Parse` returns nullopt.
 */
#include "engine/values/TimeSpan.h"

#include "engine/values/Format.h"
#include "engine/values/TextScan.h"

#include <cmath>
#include <stdexcept>

namespace Engine {
namespace {

[[noreturn]] void Overflow() { throw std::overflow_error("The time span is too long"); }

}  // namespace

// Adds up in doubles, because the product of a large day count and `TicksPerDay` can exceed 64
// bits. `FromTicks` then checks the total.
TimeSpan::TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds) {
    *this = FromTicks(
        static_cast<double>(days) * TicksPerDay + static_cast<double>(hours) * TicksPerHour +
        static_cast<double>(minutes) * TicksPerMinute + static_cast<double>(seconds) * TicksPerSecond +
        static_cast<double>(milliseconds) * TicksPerMillisecond);
}

TimeSpan TimeSpan::FromTicks(double ticks) {
    constexpr double Limit = 9.2233720368547758e18;
    // The limit is 2^63. The negated comparison also catches NaN, for which every ordered
    // comparison is false.
    if (!(std::abs(ticks) < Limit)) Overflow();
    return TimeSpan(std::llround(ticks));
}

TimeSpan TimeSpan::operator+(TimeSpan other) const {
    TimeSpan sum;
    if (__builtin_add_overflow(ticks, other.ticks, &sum.ticks)) Overflow();
    return sum;
}

TimeSpan TimeSpan::operator-(TimeSpan other) const {
    TimeSpan difference;
    if (__builtin_sub_overflow(ticks, other.ticks, &difference.ticks)) Overflow();
    return difference;
}

// Subtracting from zero reuses the overflow check: the lowest tick count has no positive
// counterpart and throws.
TimeSpan TimeSpan::operator-() const { return TimeSpan() - *this; }

std::string TimeSpan::ToString() const {
    // Negated as an unsigned number, since the lowest `int64_t` can't be negated as a signed one.
    const auto magnitude = ticks < 0 ? 0 - static_cast<std::uint64_t>(ticks) : static_cast<std::uint64_t>(ticks);
    const auto days = magnitude / TicksPerDay;
    const auto fraction = magnitude % TicksPerSecond;
    std::string text = ticks < 0 ? "-" : "";
    if (days > 0) text += Format("{0}.", days);
    text += Format(
        "{0:00}:{1:00}:{2:00}", magnitude / TicksPerHour % 24, magnitude / TicksPerMinute % 60,
        magnitude / TicksPerSecond % 60);
    // Seven digits, as a second has 10,000,000 ticks: half a second leaves 5,000,000 and gives
    // ".5000000".
    if (fraction > 0) text += Format(".{0:0000000}", fraction);
    return text;
}

std::string TimeSpan::ToText(std::string_view format) const {
    if (format.empty()) return ToString();
    std::string text;
    for (std::size_t i = 0; i < format.size();) {
        const char c = format[i];
        if (c == '\\' && i + 1 < format.size()) {
            text += format[i + 1];
            i += 2;
            continue;
        }
        if (c == '\'' || c == '"') {
            // A quote without a partner runs to the end of the format.
            for (++i; i < format.size() && format[i] != c; ++i) text += format[i];
            ++i;
            continue;
        }
        std::size_t runLength = 1;
        while (i + runLength < format.size() && format[i + runLength] == c) ++runLength;
        // The run's length sets the number of zeros in the pattern: "hh" becomes "00". The parts
        // of a negative span are negative too, hence `std::abs`.
        const std::string pattern(runLength, '0');
        const auto append = [&](int value) { text += FormatArgument(std::abs(value)).ToText(pattern); };
        switch (c) {
            case 'd':
                append(Days());
                break;
            case 'h':
                append(Hours());
                break;
            case 'm':
                append(Minutes());
                break;
            case 's':
                append(Seconds());
                break;
            case 'f':
                // Cuts digits off without rounding: for 0.5678 seconds, "ff" gives "56".
                text += FormatArgument(std::abs(ticks % TicksPerSecond)).ToText("0000000").substr(0, runLength);
                break;
            default:
                throw FormatError("Time span format \"" + std::string(format) + "\": put a \\ before " + c);
        }
        i += runLength;
    }
    return text;
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text) {
    TextScan scan(text);
    const bool negative = scan.Take('-');
    std::int64_t days = 0;
    // The first number may be days or hours; only a following dot shows that it was days.
    auto hours = scan.Number(8);
    if (hours && scan.Take('.')) {
        days = *hours;
        hours = scan.Number(2);
    }
    const auto minutes = scan.Take(':') ? scan.Number(2) : std::nullopt;
    const auto seconds = scan.Take(':') ? scan.Number(2) : std::nullopt;
    if (!hours || !minutes || !seconds || *hours > 23 || *minutes > 59 || *seconds > 59) return {};
    // A missing fraction counts as 0, but a dot without digits is an error.
    const auto fraction = scan.Take('.') ? scan.Fraction(7) : 0;
    if (!fraction || !scan.IsAtEnd()) return {};
    // Eight digits of days can exceed 64 bits in ticks, so the sum uses 128 bits and is checked
    // after the sign is applied.
    const auto total = static_cast<__int128>(days) * TicksPerDay + *hours * TicksPerHour + *minutes * TicksPerMinute +
                       *seconds * TicksPerSecond + *fraction;
    const auto ticks = negative ? -total : total;
    if (ticks != static_cast<std::int64_t>(ticks)) return {};
    return TimeSpan(static_cast<std::int64_t>(ticks));
}

}  // namespace Engine
