/*
 * Builds the cells of a board in sorted order, with a table of neighbours in the same order. Find
 * relies on that order for its binary search, so positions must not change afterwards.
 */
#include "game/battle/rules/GridScheme.h"

#include <algorithm>
#include <stdexcept>
#include <tuple>
#include <utility>

namespace Contexts::Game {
namespace {

std::array<CellPosition, 6> NeighborPositions(const CellPosition& position) {
    // Odd rows lie half a cell to the right: (2, 3) touches columns 2 and 3 in the rows beside it,
    // while (2, 2) touches 1 and 2.
    const int shift = position.y & 1;  // negative odd rows are odd too, which `%` would miss
    const int left = position.x - 1 + shift;
    const int right = position.x + shift;
    return {{
        {position.x + 1, position.y, position.z},
        {right, position.y + 1, position.z},
        {left, position.y + 1, position.z},
        {position.x - 1, position.y, position.z},
        {left, position.y - 1, position.z},
        {right, position.y - 1, position.z},
    }};
}

// Compares layer, then row, then column, whereas the position's own operator starts with x.
bool PrecedesInScanOrder(const CellPosition& a, const CellPosition& b) {
    return std::tie(a.z, a.y, a.x) < std::tie(b.z, b.y, b.x);
}

}  // namespace

GridScheme::GridScheme(std::span<const CellPosition> positions) {
    for (const auto& position : positions) cells.push_back({position, {}});
    std::ranges::sort(cells, PrecedesInScanOrder, &CellData::Position);
    // Sorting has put equal positions side by side, so comparing neighbours in the list is enough.
    const auto duplicate = std::ranges::adjacent_find(cells, {}, &CellData::Position);
    if (duplicate != cells.end())
        throw std::invalid_argument("Two cells of the board lie at " + duplicate->Position.ToString());

    // Needs the finished order, as the stored numbers are indices into cells. Places off the board
    // become NoCell.
    for (const auto& cell : cells) {
        auto& indices = neighbors.emplace_back();
        std::ranges::transform(NeighborPositions(cell.Position), indices.begin(), [this](const CellPosition& position) {
            const auto* neighbor = Find(position);
            return neighbor ? static_cast<Index>(neighbor - cells.data()) : NoCell;
        });
    }
}

const CellData* GridScheme::Find(const CellPosition& position) const {
    const auto found = std::ranges::lower_bound(cells, position, PrecedesInScanOrder, &CellData::Position);
    // The search returns the first cell not before the position, which may be a different one, so
    // it has to be compared.
    return found != cells.end() && found->Position == position ? &*found : nullptr;
}

CellData* GridScheme::Find(const CellPosition& position) {
    return const_cast<CellData*>(std::as_const(*this).Find(position));
}

}  // namespace Contexts::Game
