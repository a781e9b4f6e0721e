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

/// A stack that the board will add by itself.
struct StackSpawnData {
    StackInfo Stack;
    int TurnsRemaining = 0;
};

/// Adds the board's own stacks: the initial ones on an empty board, and those announced some turns in advance.
class GridSpawnController final : public Engine::Object, public ::Controllers::IController {
public:
    Engine::Task<> InitializeAsync() override;

    /// The announced stacks by position.
    const Engine::OrderedMap<CellPosition, StackSpawnData>& Spawns() const { return spawns; }

    /// Announces new stacks on free cells, unless some are announced already.
    void ScheduleStacksSpawn();
    /// Counts down one turn and adds the stacks that are due. Those without room lapse.
    Engine::Task<> HandleSpawnAsync();
    /// Clears a full board, and puts the initial stacks on an empty one.
    Engine::Task<> CheckGridIsFullAsync();
    Engine::Task<> CheckGridIsEmptyAsync();

    // For tutorials.
    void SetStacksGenerator(
        Engine::Ref<const Configs::Stacks::AStackGeneratorCreatorSO> creator, Configs::Stacks::ChipWeights chipWeights);
    void SetGeneratingStacksCount(std::vector<Configs::StacksCountInfo> counts);
    /// Sets the next stacks to be announced, ahead of random ones.
    void SetNextStacks(std::vector<StackInfo> stacks);

private:
    Engine::Task<> SpawnInitialChipsAsync();
    int CalcGeneratingStacksCount() const;
    StackInfo TakeNextStack();
    /// Returns a random stack whose top chip matches no neighbour's, so that nothing merges at once. It may still match
    /// if every colour lies next to the cell. Invalid if there are no chips to choose from.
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
