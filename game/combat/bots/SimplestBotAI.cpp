/*
 * Chooses a drop with little thought: it first looks for a stack whose first chip already lies on
 * the board, and falls back to a random stack on a random free cell. Both steps read the hand and
 * the grid at the time of the call and change neither.
 */
#include "game/combat/bots/SimplestBotAI.h"

#include "engine/scene/Transform.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/GridController.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/shared/RandUtils.h"

namespace Contexts::Game {

using Engine::Ref;

SimplestBotAI::SimplestBotAI(
    Ref<Controllers::GridController> gridController,
    Ref<Controllers::StacksGeneratorController> stacksGeneratorController)
    : gridController(gridController), stacksGeneratorController(stacksGeneratorController) {}

std::optional<BotPush> SimplestBotAI::TryGetNextPush(int) {
    const auto push = TryPushToEqual();
    return push ? push : TryPushAnywhere();
}

std::optional<BotPush> SimplestBotAI::TryPushToEqual() const {
    const auto& hand = stacksGeneratorController->CurrentStacks();
    const int slots = stacksGeneratorController->GeneratingStacksCount();
    // Starting at a random slot and wrapping round tries each slot once without favouring the
    // first. With 3 slots and a start of 2, the order is 2, 0, 1. With no slots the loop doesn't
    // run, so there is no division by zero.
    const int start = RandUtils::RangeExclusiveMax(0, slots);
    for (int i = 0; i < slots; ++i) {
        const int slot = (start + i) % slots;
        const auto stack = hand.find(slot);
        // Slots keep their numbers when a stack is dropped, so the hand can have gaps.
        if (stack == hand.end()) continue;
        Controllers::GridController::Cells candidates;  // duplicates make a cell near several equal ones likelier
        for (const auto& equal : gridController->GetCellsByChipId(stack->second.Layers.front().Id)) {
            const auto free = gridController->GetNearestFreeCell(equal->GetTransform().Position());
            if (free) candidates.push_back(free);
        }
        // If there is no candidate for this stack, the search goes on with the next slot.
        if (const auto cell = RandUtils::GetRandomItem(candidates)) return BotPush{slot, cell->Data().Position};
    }
    return std::nullopt;
}

std::optional<BotPush> SimplestBotAI::TryPushAnywhere() const {
    const int slot = stacksGeneratorController->GetRandomNonEmptySlotIndex();
    const auto cell = RandUtils::GetRandomItem(gridController->GetFreeCells());
    // A negative slot means that no stack was found.
    if (slot < 0 || !cell) return std::nullopt;
    return BotPush{slot, cell->Data().Position};
}

}  // namespace Contexts::Game
