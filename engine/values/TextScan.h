#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string_view>

namespace Engine {

/// Parses a text in a fixed format, such as a date or a number, from left to right.
class TextScan {
public:
    explicit TextScan(std::string_view text) : rest(text) {}

    bool IsAtEnd() const { return rest.empty(); }

    bool Take(char expected) {
        if (rest.empty() || rest.front() != expected) return false;
        rest.remove_prefix(1);
        return true;
    }

    /// Reads a number of one to `maxDigits` digits.
    std::optional<std::int64_t> Number(std::size_t maxDigits) {
        const auto digits = Digits(maxDigits);
        if (digits.empty()) return {};
        std::int64_t value = 0;
        for (char digit : digits) value = value * 10 + (digit - '0');
        return value;
    }

    /// Reads the digits after a decimal point as a number of `places` digits: "5" gives 500 for three places.
    std::optional<std::int64_t> Fraction(std::size_t places) {
        const auto sizeBefore = rest.size();
        auto value = Number(places);
        if (!value) return {};
        for (auto digits = sizeBefore - rest.size(); digits < places; ++digits) *value *= 10;
        return value;
    }

private:
    std::string_view Digits(std::size_t maxDigits) {
        std::size_t count = 0;
        while (count < maxDigits && count < rest.size() && rest[count] >= '0' && rest[count] <= '9') ++count;
        const auto digits = rest.substr(0, count);
        rest.remove_prefix(count);
        return digits;
    }

    std::string_view rest;
};

}  // namespace Engine
