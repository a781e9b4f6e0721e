#pragma once

#include "engine/objects/Ref.h"
#include "engine/values/OrderedMap.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/battle/rules/GridScheme.h"
#include "game/combat/bots/IBotAI.h"

namespace DataProviders {
class CommonDataProvider;
}

namespace Contexts::Game {

/// All that a bot can see when it chooses a drop.
struct BotPerception {
    const GridScheme& Board;
    const Controllers::StacksGeneratorController::Stacks& Hand;
    const Engine::OrderedMap<CellPosition, Controllers::StackSpawnData>& Spawns;
    int ConsumingLayerCount;

    /// The stack that will fall on the cell at the end of this turn; null if there is none or the cell isn't free.
    const Controllers::StackInfo* FindDueSpawn(const CellData& cell) const;
};

/// Base class of AIs that take the whole board into account.
class BoardAwareBotAI : public IBotAI {
public:
    BoardAwareBotAI(
        Engine::Ref<Controllers::GridController> gridController,
        Engine::Ref<Controllers::GridSpawnController> gridSpawnController,
        Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController,
        Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider);

    std::optional<BotPush> TryGetNextPush(int pushesRemaining) final;
    virtual std::optional<BotPush> Choose(const BotPerception& perception) = 0;

private:
    Engine::Ref<Controllers::GridController> gridController;
    Engine::Ref<Controllers::GridSpawnController> gridSpawnController;
    Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController;
    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider;
};

}  // namespace Contexts::Game
