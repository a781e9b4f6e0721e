#pragma once

#include <charconv>
#include <cstdint>
#include <optional>
#include <string_view>
#include <system_error>

namespace Engine {

/// The nearest whole number; a half goes to the even neighbour (2.5 gives 2, 3.5 gives 4). Beyond 32 bits it saturates.
int RoundHalfEven(float value);
/// The nearest number that 32 bits hold, for sums that may lead beyond them.
int Saturate(std::int64_t value);

/// The number that is the whole of the text; nothing when there is none, or it doesn't fit.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
    Number number{};
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

}  // namespace Engine
