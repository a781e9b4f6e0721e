#pragma once

#include <charconv>
#include <cstdint>
#include <optional>
#include <string_view>
#include <system_error>

namespace Engine {

/// Rounds to the nearest integer, halves to the even one (2.5 gives 2, 3.5 gives 4). Clamps to the range of `int`.
int RoundHalfEven(float value);
/// Clamps to the range of `int`, for sums that may exceed it.
int ClampToInt(std::int64_t value);

/// Parses a text that is nothing but a number. Returns nullopt if it isn't one, or if the number doesn't fit.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
    Number number{};
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

}  // namespace Engine
