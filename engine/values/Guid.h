/*
 * Holds an identifier as 16 bytes that can be created, parsed, printed, compared and hashed.
 */
#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// A globally unique identifier: 128 bits, nearly all of them random.
class Guid {
public:
    static Guid New();

    bool IsEmpty() const { return *this == Guid(); }
    auto operator<=>(const Guid&) const = default;

    /// "0f8fad5b-d9cb-469f-a165-70867728950e".
    std::string ToString() const;
    static std::optional<Guid> Parse(std::string_view text);

private:
    friend struct std::hash<Guid>;

    // Zeroed by default, so a default `Guid` is the one that `IsEmpty` reports. Comparison goes
    // byte by byte from the first.
    std::array<std::uint8_t, 16> bytes{};
};

}  // namespace Engine

template <>
struct std::hash<Engine::Guid> {
    std::size_t operator()(const Engine::Guid& guid) const noexcept;
};
