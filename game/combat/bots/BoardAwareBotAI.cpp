/*
 * Gathers the board, the hand, the coming spawns and the layer count needed for consuming, and
 * hands them to the derived AI's `Choose`.
 */
#include "game/combat/bots/BoardAwareBotAI.h"

#include "game/battle/board/GridController.h"
#include "game/battle/configs/CommonDataProvider.h"

#include <utility>

namespace Contexts::Game {

const Controllers::StackInfo* BotPerception::FindDueSpawn(const CellData& cell) const {
    const auto* spawn = Spawns.TryGet(cell.Position);
    // A stack with more than one turn remaining isn't due yet, and an occupied cell gives null
    // even if its stack is due.
    return spawn && spawn->TurnsRemaining == 1 && cell.IsFree() ? &spawn->Stack : nullptr;
}

BoardAwareBotAI::BoardAwareBotAI(
    Engine::Ref<Controllers::GridController> gridController,
    Engine::Ref<Controllers::GridSpawnController> gridSpawnController,
    Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController,
    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider)
    : gridController(gridController),
      gridSpawnController(gridSpawnController),
      stacksGeneratorController(stacksGeneratorController),
      commonDataProvider(commonDataProvider) {}

std::optional<BotPush> BoardAwareBotAI::TryGetNextPush(int) {
    // Built anew for each push, so the AI sees the results of the previous one. It holds
    // references, so `Choose` must not keep it.
    return Choose(
        {gridController->Scheme(), stacksGeneratorController->CurrentStacks(), gridSpawnController->Spawns(),
         commonDataProvider->GetConsumingLayerCount()});
}

}  // namespace Contexts::Game
