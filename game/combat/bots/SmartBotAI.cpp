#include "game/combat/bots/SmartBotAI.h"

namespace Contexts::Game {

std::optional<BotPush> SmartBotAI::Choose(const BotSight& sight) {
    std::optional<BotPush> best;
    int bestRate = 0;
    for (const auto& [slot, stack] : sight.Hand) {
        for (const auto& cell : sight.Board.Cells()) {
            if (!cell.IsFree()) continue;
            const int rate = Rate(sight, stack, cell.Position);
            if (rate < bestRate) continue;
            bestRate = rate;
            best = BotPush{slot, cell.Position};
        }
    }
    return best;
}

int SmartBotAI::Rate(const BotSight& sight, const Controllers::StackInfo& stack, const CellPosition& target) {
    trial = sight.Board;
    auto& dropped = *trial.Find(target);
    dropped.PushChips(stack.Unroll());
    // Stacks due at the end of the turn fall before anything merges, but don't start a merge themselves.
    for (auto& cell : trial.Cells()) {
        if (const auto* spawn = sight.FindDueSpawn(cell)) cell.PushChips(spawn->Unroll());
    }
    return Follow(dropped, sight.ConsumingLayerCount);
}

int SmartBotAI::Follow(CellData& start, int consumingLayerCount) {
    if (start.IsFree()) return 0;
    int rate = 0;
    merging.Begin(trial, start);
    while (const auto move = merging.NextMove()) {
        Pour(*move);
        rate += move->ToCell->GetFirstLayerCount();
    }
    std::vector<CellData*> full;
    FindFullCells(trial, consumingLayerCount, full);
    for (auto* cell : full) rate += cell->PopChips().ChipsCount;
    for (auto* cell : full) rate += Follow(*cell, consumingLayerCount);
    return rate;
}

}  // namespace Contexts::Game
