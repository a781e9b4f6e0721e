/*
 * Does exact decimal arithmetic on an integer and a count of decimals. Operands with different
 * counts are first brought to the larger one, in 128 bits so that the scaling has room beyond the
 * 64-bit units. Division and parsing keep to 18 digits, and text is produced from the integer
 * without passing through floating point.
 */
#include "engine/values/Decimal.h"

#include "engine/values/Format.h"
#include "engine/values/TextScan.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// Any number of 18 digits fits into 64 bits; with 19, some do not.
constexpr int MaxDigits = 18;

__int128 PowerOfTen(int exponent) {
    __int128 power = 1;
    while (exponent-- > 0) power *= 10;
    return power;
}

}  // namespace

Decimal Decimal::FromDouble(double value, int decimals) {
    // `llround` takes halves away from zero: 2.5 without decimals gives 3, and -2.5 gives -3.
    return Decimal(std::llround(value * static_cast<double>(PowerOfTen(decimals))), decimals);
}

double Decimal::ToDouble() const { return static_cast<double>(units) / static_cast<double>(PowerOfTen(decimals)); }

std::strong_ordering Decimal::operator<=>(const Decimal& other) const {
    // Compares values, not spellings: 4.9 and 4.90 both become 490 and are equal.
    const int common = std::max(decimals, other.decimals);
    const auto mine = units * PowerOfTen(common - decimals);
    const auto theirs = other.units * PowerOfTen(common - other.decimals);
    return mine < theirs   ? std::strong_ordering::less
           : mine > theirs ? std::strong_ordering::greater
                           : std::strong_ordering::equal;
}

Decimal Decimal::operator+(const Decimal& other) const {
    const int common = std::max(decimals, other.decimals);
    const auto sum = units * PowerOfTen(common - decimals) + other.units * PowerOfTen(common - other.decimals);
    return Decimal(static_cast<std::int64_t>(sum), common);
}

Decimal Decimal::operator/(std::int64_t divisor) const {
    __int128 dividend = units;
    int places = decimals;
    const auto limit = PowerOfTen(MaxDigits) / 10;
    const auto isBelowLimit = [&] { return dividend / divisor < limit && dividend / divisor > -limit; };
    // Appends zeros until the division comes out even: 10 / 4 becomes 100 / 4, which is 25 with
    // one decimal. For 1 / 3 it stops once the quotient has 18 digits. The divisor must not be
    // zero.
    while (dividend % divisor != 0 && isBelowLimit()) {
        dividend *= 10;
        ++places;
    }
    // Integer division cuts toward zero, so half a divisor is added in the direction of the
    // quotient's sign to round halves away from zero. An even division is not changed by it.
    const auto half = (dividend < 0) == (divisor < 0) ? divisor / 2 : -(divisor / 2);
    return Decimal(static_cast<std::int64_t>((dividend + half) / divisor), places);
}

std::string Decimal::ToString() const {
    // Negating as unsigned also works for the smallest 64-bit value, which has no positive
    // counterpart.
    auto digits = std::to_string(units < 0 ? 0 - static_cast<std::uint64_t>(units) : static_cast<std::uint64_t>(units));
    if (decimals > 0) {
        const auto minSize = static_cast<std::size_t>(decimals) + 1;
        // Zeros make room for a digit before the point: 5 units with two decimals become "005",
        // then "0.05".
        if (digits.size() < minSize) digits.insert(0, minSize - digits.size(), '0');
        digits.insert(digits.size() - static_cast<std::size_t>(decimals), ".");
    }
    return units < 0 ? "-" + digits : digits;
}

std::string Decimal::ToText(std::string_view format) const {
    return format.empty() ? ToString() : FormatDecimals(units, decimals, format);
}

std::optional<Decimal> Decimal::Parse(std::string_view text) {
    TextScan scan(text);
    const bool negative = scan.Take('-');
    const auto whole = scan.Number(MaxDigits);
    if (!whole) return {};
    Decimal result(*whole);
    if (scan.Take('.')) {
        const auto point = text.find('.');
        // Counted from the text because the parsed number loses leading zeros: in "4.05" the
        // fraction is 5, but two decimals make it 4 * 100 + 5 = 405 units.
        const int decimals = static_cast<int>(text.size() - point - 1);
        if (decimals == 0 || static_cast<int>(text.size()) - 1 - negative > MaxDigits) return {};
        const auto fraction = scan.Number(MaxDigits);
        if (!fraction) return {};
        result = Decimal(static_cast<std::int64_t>(*whole * PowerOfTen(decimals) + *fraction), decimals);
    }
    if (!scan.IsAtEnd()) return {};
    // The sign waits until here because a whole part of 0, as in "-0.50", could not carry it.
    if (negative) result.units = -result.units;
    return result;
}

}  // namespace Engine
