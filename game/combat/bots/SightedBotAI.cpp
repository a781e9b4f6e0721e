/*
 * Gathers the board, the hand, the planned spawns and the consuming count into one perception and
 * leaves the decision to Choose. The state is read again for each drop, so an earlier drop is
 * taken into account.
 */
#include "game/combat/bots/SightedBotAI.h"

#include "game/battle/board/GridController.h"
#include "game/battle/configs/CommonDataProvider.h"

#include <utility>

namespace Contexts::Game {

// A spawn with 2 turns left, or one above an occupied cell, gives null. The result points into the
// spawn's own entry, so it must not outlive that entry.
const Controllers::StackInfo* BotSight::FindDueSpawn(const CellData& cell) const {
    const auto* spawn = Spawns.TryGet(cell.Position);
    return spawn && spawn->TurnsRemaining == 1 && cell.IsFree() ? &spawn->Stack : nullptr;
}

SightedBotAI::SightedBotAI(
    Engine::Ref<Controllers::GridController> gridController,
    Engine::Ref<Controllers::GridSpawnController> gridSpawnController,
    Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController,
    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider)
    : gridController(gridController),
      gridSpawnController(gridSpawnController),
      stacksGeneratorController(stacksGeneratorController),
      commonDataProvider(commonDataProvider) {}

std::optional<BotPush> SightedBotAI::TryGetNextPush(int) {
    return Choose(
        {gridController->Scheme(), stacksGeneratorController->CurrentStacks(), gridSpawnController->Spawns(),
         commonDataProvider->GetConsumingLayerCount()});
}

}  // namespace Contexts::Game
