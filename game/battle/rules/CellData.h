#pragma once

#include "game/battle/rules/CellPosition.h"
#include "game/battle/rules/StackInfo.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Contexts::Game {

/// One cell of the board as plain data. The run of equal chips on top is its first layer: what merging moves and
/// consuming removes.
struct CellData {
    CellPosition Position;
    std::vector<std::string> Chips;  ///< ids from the bottom to the top

    bool IsFree() const { return Chips.empty(); }
    /// The top chip's id; empty when the cell is free.
    std::string_view GetFirstChip() const { return Chips.empty() ? std::string_view() : Chips.back(); }
    int GetFirstLayerCount() const;
    /// The id of the layer below the first one; empty when there is none.
    std::string_view GetNextLayerId() const;

    /// Removes the whole first layer and returns it; it has no chips if the cell is free.
    Controllers::LayerInfo PopChips();
    void PushChips(const Controllers::LayerInfo& layer);
    /// Adds chips from the bottom up, the order of `StackInfo::Unroll`.
    void PushChips(std::span<const std::string> ids);
};

}  // namespace Contexts::Game
