#pragma once

#include "engine/objects/Object.h"
#include "engine/tasks/Task.h"
#include "engine/values/OrderedMap.h"
#include "game/app/IController.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/rules/CellPosition.h"
#include "game/battle/rules/IStacksGenerator.h"
#include "game/battle/rules/StackInfo.h"

#include <deque>
#include <memory>
#include <vector>

namespace DataProviders {
class ChipsDataProvider;
}
namespace Contexts::Game {
class Cell;
}

namespace Contexts::Game::Controllers {

class GridController;

/// A stack that will fall onto the board by itself.
struct StackSpawnData {
    StackInfo Stack;
    int TurnsRemaining = 0;
};

/// The board's own stacks: the first ones on an empty board, and those that are announced and fall some turns later.
class GridSpawnController final : public Engine::Object, public ::Controllers::IController {
public:
    Engine::Task<> InitializeAsync() override;

    /// What is announced, by place.
    const Engine::OrderedMap<CellPosition, StackSpawnData>& Spawns() const { return spawns; }

    /// Announces new stacks on free cells, unless some are announced already.
    void ScheduleStacksSpawn();
    /// A turn is over: what is due falls, where there is room.
    Engine::Task<> HandleSpawnAsync();
    /// Clears a full board, and fills an empty one.
    Engine::Task<> CheckGridIsFullAsync();
    Engine::Task<> CheckGridIsEmptyAsync();

    // For tutorials.
    void SetStacksGenerator(
        Engine::Ref<const Configs::Stacks::AStackGeneratorCreatorSO> creator, Configs::Stacks::ChipWeights chipWeights);
    void SetGeneratingStacksCount(std::vector<Configs::StacksCountInfo> counts);
    /// The next stacks to be announced, before any that are drawn by chance.
    void SetNextStacks(std::vector<StackInfo> stacks);

private:
    Engine::Task<> SpawnInitialChipsAsync();
    int CalcGeneratingStacksCount() const;
    StackInfo TakeNextStack();
    /// A stack whose top chip matches none beside it, so that nothing merges at once; one that is not valid if there is
    /// none.
    StackInfo GenerateNonAutomergedStackForCell(Engine::Ref<Cell> cell);

    Engine::Ref<DataProviders::ChipsDataProvider> chipsDataProvider;
    Engine::Ref<GridController> gridController;
    Engine::OrderedMap<CellPosition, StackSpawnData> spawns;
    std::deque<StackInfo> forceNextStacks;
    std::unique_ptr<Configs::Stacks::IStacksGenerator> stacksGenerator;
    Engine::Ref<const Configs::GridData> gridData;
    std::vector<Configs::StacksCountInfo> generatingStacksCount;
};

}  // namespace Contexts::Game::Controllers
