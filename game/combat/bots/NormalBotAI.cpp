/*
 * Tries each stack of the hand on each free cell and keeps the pair with the highest rating. The
 * rating counts the stack's first layer and the equal chips around the cell; deeper layers are
 * ignored.
 */
#include "game/combat/bots/NormalBotAI.h"

namespace Contexts::Game {
namespace {

/// Counts the equal chips that would meet on the cell, the layer's included. A stack due to fall counts as one.
int CountMatchingChips(const BotPerception& perception, const Controllers::LayerInfo& layer, const CellData& cell) {
    int count = layer.ChipsCount;
    for (const auto* neighbor : perception.Board.GetNeighbors(cell)) {
        if (neighbor->GetFirstChip() == layer.Id) count += neighbor->GetFirstLayerCount();
        // A due spawn is reported only for a free cell, so it stands for chips that aren't on the
        // board yet.
        const auto* spawn = perception.FindDueSpawn(*neighbor);
        if (spawn && spawn->Layers.front().Id == layer.Id) ++count;
    }
    return count;
}

}  // namespace

std::optional<BotPush> NormalBotAI::Choose(const BotPerception& perception) {
    std::optional<BotPush> best;
    int bestRate = 0;
    for (const auto& [slot, stack] : perception.Hand) {
        for (const auto& cell : perception.Board.Cells()) {
            if (!cell.IsFree()) continue;
            const int count = CountMatchingChips(perception, stack.Layers.front(), cell);
            const bool completesLayer = count >= perception.ConsumingLayerCount;
            // The factor puts a completed layer above an incomplete one. If 10 chips are consumed,
            // 9 rate 9, but 10 rate 100.
            const int rate = completesLayer ? count * perception.ConsumingLayerCount : count;
            if (rate <= bestRate) continue;
            bestRate = rate;
            best = BotPush{slot, cell.Position};
        }
    }
    return best;
}

}  // namespace Contexts::Game
