#pragma once

#include <compare>
#include <cstddef>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Contexts::Game {

/// A place on the board: column, row and layer. Rows with odd `y` lie half a cell further towards +x.
struct CellPosition {
    int x = 0;
    int y = 0;
    int z = 0;

    auto operator<=>(const CellPosition&) const = default;

    /// "(2, 3, 0)", which is also the name of the cell's scene object.
    std::string ToString() const;
    /// Parses this format, and also "2, 3" for a position in layer 0.
    static std::optional<CellPosition> Parse(std::string_view text);
};

}  // namespace Contexts::Game

template <>
struct std::hash<Contexts::Game::CellPosition> {
    std::size_t operator()(const Contexts::Game::CellPosition& position) const noexcept;
};
