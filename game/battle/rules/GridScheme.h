#pragma once

#include "game/battle/rules/CellData.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace Contexts::Game {

/// The whole board as plain data. Everything visits the cells in scan order: x fastest, then y, then z. A copy is an
/// independent board, on which bots try out their moves.
class GridScheme {
public:
    /// The neighbours of a cell, counter-clockwise from the one to the east. This order breaks every tie.
    template <class Cell>
    class NeighborsOf {
    public:
        Cell* const* begin() const { return cells.data(); }
        Cell* const* end() const { return cells.data() + count; }

    private:
        friend class GridScheme;
        std::array<Cell*, 6> cells;
        std::size_t count = 0;
    };
    using Neighbors = NeighborsOf<CellData>;
    using ConstNeighbors = NeighborsOf<const CellData>;

    GridScheme() = default;
    explicit GridScheme(std::span<const CellPosition> positions);

    std::span<CellData> Cells() { return cells; }
    std::span<const CellData> Cells() const { return cells; }
    /// Null if the board has no cell there.
    CellData* Find(const CellPosition& position);
    const CellData* Find(const CellPosition& position) const;
    /// `cell` must belong to this board.
    Neighbors GetNeighbors(const CellData& cell) { return FindNeighbors<CellData>(cells, cell); }
    ConstNeighbors GetNeighbors(const CellData& cell) const { return FindNeighbors<const CellData>(cells, cell); }

private:
    template <class Cell>
    NeighborsOf<Cell> FindNeighbors(std::span<Cell> board, const CellData& cell) const {
        NeighborsOf<Cell> found;
        for (const auto index : neighbors[static_cast<std::size_t>(&cell - board.data())]) {
            if (index != NoCell) found.cells[found.count++] = &board[static_cast<std::size_t>(index)];
        }
        return found;
    }

    using Index = std::int16_t;
    static constexpr Index NoCell = -1;

    std::vector<CellData> cells;
    std::vector<std::array<Index, 6>> neighbors;  // by cell; indices, so that a copy refers to its own cells
};

}  // namespace Contexts::Game
