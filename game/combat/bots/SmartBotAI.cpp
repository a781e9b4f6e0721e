/*
 * Plays each stack on each free cell of a simulated board and keeps the drop with the highest
 * rating. Rate sets up the board and SimulateMerges plays it out; both work on the same member
 * board, so ratings must run one after another.
 */
#include "game/combat/bots/SmartBotAI.h"

namespace Contexts::Game {

std::optional<BotPush> SmartBotAI::Choose(const BotPerception& perception) {
    std::optional<BotPush> best;
    int bestRate = 0;
    for (const auto& [slot, stack] : perception.Hand) {
        for (const auto& cell : perception.Board.Cells()) {
            if (!cell.IsFree()) continue;
            const int rate = Rate(perception, stack, cell.Position);
            // Equal ratings pass, so even a rating of 0 yields a drop while there is a stack and a
            // free cell.
            if (rate < bestRate) continue;
            bestRate = rate;
            best = BotPush{slot, cell.Position};
        }
    }
    return best;
}

int SmartBotAI::Rate(const BotPerception& perception, const Controllers::StackInfo& stack, const CellPosition& target) {
    // The copy wipes out the previous simulation. The target must be looked up afterwards, in the
    // copy, so that the real board stays unchanged.
    simulatedBoard = perception.Board;
    auto& targetCell = *simulatedBoard.Find(target);
    targetCell.PushChips(stack.Unroll());
    // Stacks due at the end of the turn fall before anything merges, but don't start a merge themselves.
    for (auto& cell : simulatedBoard.Cells()) {
        if (const auto* spawn = perception.FindDueSpawn(cell)) cell.PushChips(spawn->Unroll());
    }
    return SimulateMerges(targetCell, perception.ConsumingLayerCount);
}

int SmartBotAI::SimulateMerges(CellData& start, int consumingLayerCount) {
    // A cell in the list of full cells may have been emptied by the time its turn comes.
    if (start.IsFree()) return 0;
    int rate = 0;
    merging.Begin(simulatedBoard, start);
    while (const auto move = merging.NextMove()) {
        Pour(*move);
        // Counts the whole layer after the pour: 3 chips poured onto 4 equal ones add 7.
        rate += move->ToCell->GetFirstLayerCount();
    }
    std::vector<CellData*> full;
    FindFullCells(simulatedBoard, consumingLayerCount, full);
    // All full layers are removed before any new merge starts, so no merge sees chips that are
    // already consumed.
    for (auto* cell : full) rate += cell->PopChips().ChipsCount;
    for (auto* cell : full) rate += SimulateMerges(*cell, consumingLayerCount);
    return rate;
}

}  // namespace Contexts::Game
