#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// An exact decimal number that keeps its count of decimals, such as a price: 4.90 stays 4.90.
class Decimal {
public:
    constexpr Decimal() = default;
    constexpr Decimal(std::int64_t whole) : units(whole) {}
    /// `units` counts in the last decimal: `Decimal(499, 2)` is 4.99.
    constexpr Decimal(std::int64_t units, int decimals) : units(units), decimals(decimals) {}

    /// Rounds to the given number of decimals.
    static Decimal FromDouble(double value, int decimals);
    double ToDouble() const;
    int Decimals() const { return decimals; }

    bool operator==(const Decimal& other) const { return (*this <=> other) == 0; }
    std::strong_ordering operator<=>(const Decimal& other) const;

    Decimal operator+(const Decimal& other) const;
    /// Adds decimals until the result is exact or has 18 digits.
    Decimal operator/(std::int64_t divisor) const;

    std::string ToString() const;
    /// Formats by a pattern such as "#,0.00".
    std::string ToText(std::string_view format) const;
    /// Parses a number such as "-4.99", with up to 18 digits.
    static std::optional<Decimal> Parse(std::string_view text);

private:
    std::int64_t units = 0;
    int decimals = 0;
};

}  // namespace Engine
