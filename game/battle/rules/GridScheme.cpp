#include "game/battle/rules/GridScheme.h"

#include <algorithm>
#include <stdexcept>
#include <tuple>
#include <utility>

namespace Contexts::Game {
namespace {

std::array<CellPosition, 6> PositionsAround(const CellPosition& at) {
    const int shift = at.y & 1;  // negative odd rows are odd too, which `%` would miss
    const int left = at.x - 1 + shift;
    const int right = at.x + shift;
    return {{
        {at.x + 1, at.y, at.z},
        {right, at.y + 1, at.z},
        {left, at.y + 1, at.z},
        {at.x - 1, at.y, at.z},
        {left, at.y - 1, at.z},
        {right, at.y - 1, at.z},
    }};
}

bool PrecedesInScanOrder(const CellPosition& a, const CellPosition& b) {
    return std::tie(a.z, a.y, a.x) < std::tie(b.z, b.y, b.x);
}

}  // namespace

GridScheme::GridScheme(std::span<const CellPosition> positions) {
    for (const auto& position : positions) cells.push_back({position, {}});
    std::ranges::sort(cells, PrecedesInScanOrder, &CellData::Position);
    const auto twin = std::ranges::adjacent_find(cells, {}, &CellData::Position);
    if (twin != cells.end()) throw std::invalid_argument("Two cells of the board lie at " + twin->Position.ToString());

    for (const auto& cell : cells) {
        auto& own = neighbors.emplace_back();
        std::ranges::transform(PositionsAround(cell.Position), own.begin(), [this](const CellPosition& position) {
            const auto* neighbor = Find(position);
            return neighbor ? static_cast<Index>(neighbor - cells.data()) : NoCell;
        });
    }
}

const CellData* GridScheme::Find(const CellPosition& position) const {
    const auto found = std::ranges::lower_bound(cells, position, PrecedesInScanOrder, &CellData::Position);
    return found != cells.end() && found->Position == position ? &*found : nullptr;
}

CellData* GridScheme::Find(const CellPosition& position) {
    return const_cast<CellData*>(std::as_const(*this).Find(position));
}

}  // namespace Contexts::Game
