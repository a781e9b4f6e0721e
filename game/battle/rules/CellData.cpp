/*
 * Treats the end of Chips as the top of the pile, so layers are counted, removed and added there.
 * For A, A, B, B, B the first layer is three B, and the next is A.
 */
#include "game/battle/rules/CellData.h"

#include <algorithm>

namespace Contexts::Game {

using Controllers::LayerInfo;

int CellData::GetFirstLayerCount() const {
    const auto first = GetFirstChip();
    const auto end = std::find_if(Chips.rbegin(), Chips.rend(), [first](const auto& id) { return id != first; });
    return static_cast<int>(end - Chips.rbegin());
}

std::string_view CellData::GetNextLayerId() const {
    const auto remaining = Chips.size() - static_cast<std::size_t>(GetFirstLayerCount());
    return remaining == 0 ? std::string_view() : Chips[remaining - 1];
}

LayerInfo CellData::PopChips() {
    // Copies the id before the resize destroys the string it comes from.
    LayerInfo layer{std::string(GetFirstChip()), GetFirstLayerCount()};
    Chips.resize(Chips.size() - static_cast<std::size_t>(layer.ChipsCount));
    return layer;
}

void CellData::PushChips(const LayerInfo& layer) {
    Chips.insert(Chips.end(), static_cast<std::size_t>(layer.ChipsCount), layer.Id);
}

void CellData::PushChips(std::span<const std::string> ids) { Chips.insert(Chips.end(), ids.begin(), ids.end()); }

}  // namespace Contexts::Game
