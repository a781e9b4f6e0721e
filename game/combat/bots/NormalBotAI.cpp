#include "game/combat/bots/NormalBotAI.h"

namespace Contexts::Game {
namespace {

/// Counts the equal chips that would meet on the cell, the layer's included. A stack due to fall counts as one.
int CountMeeting(const BotSight& sight, const Controllers::LayerInfo& layer, const CellData& cell) {
    int count = layer.ChipsCount;
    for (const auto* neighbor : sight.Board.GetNeighbors(cell)) {
        if (neighbor->GetFirstChip() == layer.Id) count += neighbor->GetFirstLayerCount();
        const auto* spawn = sight.FindDueSpawn(*neighbor);
        if (spawn && spawn->Layers.front().Id == layer.Id) ++count;
    }
    return count;
}

}  // namespace

std::optional<BotPush> NormalBotAI::Choose(const BotSight& sight) {
    std::optional<BotPush> best;
    int bestRate = 0;
    for (const auto& [slot, stack] : sight.Hand) {
        for (const auto& cell : sight.Board.Cells()) {
            if (!cell.IsFree()) continue;
            const int count = CountMeeting(sight, stack.Layers.front(), cell);
            const bool completesLayer = count >= sight.ConsumingLayerCount;
            const int rate = completesLayer ? count * sight.ConsumingLayerCount : count;
            if (rate <= bestRate) continue;
            bestRate = rate;
            best = BotPush{slot, cell.Position};
        }
    }
    return best;
}

}  // namespace Contexts::Game
