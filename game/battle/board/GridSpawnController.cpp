/*
 * Adds stacks to the board that were not dropped by the player. Scheduling marks free cells with a
 * mushroom and records a stack and a countdown for each in `spawns`; HandleSpawnAsync takes one
 * turn off per call and hands the stacks that are due to GridController. A separate path puts the
 * configured initial stacks on a board whose cells are all free. InitializeAsync has to finish
 * first, because the other methods use the generator, grid data and controllers without checking
 * them.
 */
#include "game/battle/board/GridSpawnController.h"

#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/GridController.h"
#include "game/battle/configs/ChipsDataProvider.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/GridEvents.h"
#include "game/meta/ArenasController.h"
#include "game/shared/RandUtils.h"

#include <algorithm>

namespace Contexts::Game::Controllers {

using Engine::Ref;

// Goes through the same setters that are open to tutorials, so a later call to either one replaces
// the arena's values.
Engine::Task<> GridSpawnController::InitializeAsync() {
    const auto controllers = ::Controllers::ControllersLocator::Singleton();
    chipsDataProvider = DataProviders::Get<DataProviders::ChipsDataProvider>();
    gridController = controllers->Get<GridController>();
    gridData = controllers->Get<Kernel::Controllers::ArenasController>()->CurGrid();
    SetStacksGenerator(gridData->StackGeneratorCreator(), chipsDataProvider->GetChipWieghts());
    SetGeneratingStacksCount(gridData->GeneratingStacksCount());
    co_return;
}

void GridSpawnController::SetStacksGenerator(
    Ref<const Configs::Stacks::AStackGeneratorCreatorSO> creator, Configs::Stacks::ChipWeights chipWeights) {
    stacksGenerator = creator->CreateStacksGenerator(std::move(chipWeights));
}

void GridSpawnController::SetGeneratingStacksCount(std::vector<Configs::StacksCountInfo> counts) {
    generatingStacksCount = std::move(counts);
}

// Replaces any forced stacks still waiting instead of adding to them.
void GridSpawnController::SetNextStacks(std::vector<StackInfo> stacks) {
    forceNextStacks.assign(stacks.begin(), stacks.end());
}

StackInfo GridSpawnController::TakeNextStack() {
    if (forceNextStacks.empty()) return stacksGenerator->GenerateStack();
    auto stack = std::move(forceNextStacks.front());
    forceNextStacks.pop_front();
    return stack;
}

// Takes the first row whose MaxOccupancy reaches the occupied share, so the rows must be in
// ascending order. With 9 of 36 cells occupied the share is 0.25, and of rows with 0.2, 0.5 and 1
// the second one applies. If no row reaches the share, nothing is generated.
int GridSpawnController::CalcGeneratingStacksCount() const {
    const auto& cells = gridController->GetCells();
    const auto occupied = std::ranges::count_if(cells, [](const auto& cell) { return !cell->IsFree(); });
    const float occupancy = static_cast<float>(occupied) / static_cast<float>(cells.size());
    const auto row = std::ranges::find_if(
        generatingStacksCount, [occupancy](const auto& candidate) { return candidate.MaxOccupancy >= occupancy; });
    return row == generatingStacksCount.end() ? 0 : row->GeneratingStacksCount;
}

void GridSpawnController::ScheduleStacksSpawn() {
    // An interval below 1 turns announced stacks off altogether.
    if (!spawns.empty() || gridData->GeneratingTurnsIntreval() < 1) return;

    auto cells = gridController->GetFreeCells();
    // A negative count would turn into a huge one in the cast and fill every free cell, hence the
    // lower bound of 0.
    const auto count = static_cast<std::size_t>(std::max(CalcGeneratingStacksCount(), 0));
    if (cells.size() > count) {
        RandUtils::Shuffle(cells);
        cells.resize(count);
    }
    for (const auto& cell : cells) {
        const auto stack = TakeNextStack();
        // A refused stack is used up and its cell gets no other, so fewer stacks than `count` may
        // be announced.
        if (!chipsDataProvider->CanBeDealt(stack)) continue;
        const auto& firstId = stack.Layers.front().Id;
        cell->SetMushroom(chipsDataProvider->GetChipTemplate(firstId), firstId);
        // With an interval of 3, the stack is due on the third call of HandleSpawnAsync.
        spawns[cell->Data().Position] = {stack, gridData->GeneratingTurnsIntreval()};
    }
    if (!spawns.empty()) {
        Announce(GameEvents::GridSpawnScheduledEvent());
    }
}

Engine::Task<> GridSpawnController::HandleSpawnAsync() {
    std::vector<Engine::AnyTask> pushes;
    for (auto& [position, spawn] : spawns) {
        if (--spawn.TurnsRemaining > 0) continue;
        const auto cell = gridController->GetCell(position);
        // The mushroom goes even if its stack then lapses for want of room.
        cell->ClearMushroomChip();
        // Counted anew for each stack, because a push occupies its cell at once. With 4 free cells
        // and 2 to keep empty, the first two stacks due are placed and a third lapses.
        const auto freeCount = static_cast<int>(gridController->GetFreeCells().size());
        if (!cell->IsFree() || freeCount <= gridData->KeepEmptyCellsCount()) continue;
        pushes.push_back(gridController->PushStackToCell(spawn.Stack, cell, PushChipsAnimType::Grow));
    }
    // Goes through the board's cells and not through `spawns`, which must not lose entries while
    // it is being iterated. Lapsed stacks are erased along with the placed ones.
    for (const auto& cell : gridController->GetCells()) {
        const auto* spawn = spawns.TryGet(cell->Data().Position);
        if (spawn && spawn->TurnsRemaining <= 0) spawns.erase(cell->Data().Position);
    }
    co_await Engine::WhenAll(std::move(pushes));
}

Engine::Task<> GridSpawnController::CheckGridIsFullAsync() {
    if (gridController->GetFreeCells().empty()) {
        std::vector<Engine::AnyTask> clears;
        for (const auto& cell : gridController->GetCells()) clears.push_back(gridController->ClearChipsInCell(cell));
        co_await Engine::WhenAll(std::move(clears));
    }
    // Runs after the clearing has ended, so a board that was full gets its initial stacks in the
    // same call.
    co_await CheckGridIsEmptyAsync();
}

Engine::Task<> GridSpawnController::CheckGridIsEmptyAsync() {
    const auto isFree = [](const auto& cell) { return cell->IsFree(); };
    if (std::ranges::all_of(gridController->GetCells(), isFree)) co_await SpawnInitialChipsAsync();
}

Engine::Task<> GridSpawnController::SpawnInitialChipsAsync() {
    co_await Engine::NextFrame();
    std::vector<Engine::AnyTask> pushes;
    const auto push = [&](Ref<Cell> cell, const StackInfo& stack) {
        pushes.push_back(gridController->PushStackToCell(stack, cell, PushChipsAnimType::Grow));
    };

    // Preinstalled stacks come before random ones: they win a position named in both lists, and
    // the random stacks can take their top chips into account.
    for (const auto& preinstalled : gridData->PreinstallStacksData()) {
        const auto cell = gridController->GetCell(preinstalled.CellPosition());
        if (cell && cell->IsFree()) {
            push(cell, StackInfo::FromChips(preinstalled.Chips()));
        } else {
            Engine::Log::Warning(
                Engine::Format("Failed to place PreinstallStacks at {0}", preinstalled.CellPosition().ToString()));
        }
    }
    for (const auto& position : gridData->PrespawnRandomStacks()) {
        const auto cell = gridController->GetCell(position);
        // The default stack lets a missing cell, an occupied cell and a failed generation all end
        // in the same warning.
        const auto stack = cell && cell->IsFree() ? GenerateNonAutomergedStackForCell(cell) : StackInfo();
        if (stack.IsValid()) {
            push(cell, stack);
        } else {
            Engine::Log::Warning(Engine::Format("Failed to place initial stack at {0}", position.ToString()));
        }
    }
    co_await Engine::WhenAll(std::move(pushes));
}

StackInfo GridSpawnController::GenerateNonAutomergedStackForCell(Ref<Cell> cell) {
    // The callback names the chip ids to avoid in each layer. Only layer 0 is held against the
    // neighbours; the others are unrestricted.
    auto stack = stacksGenerator->GenerateStack([this, cell](int layerIndex) {
        return layerIndex == 0 ? gridController->GetNeighborsFirstChipIds(cell) : std::vector<std::string>();
    });
    if (!stack.IsValid()) {
        Engine::Log::Warning(
            Engine::Format("Failed to TryGenerateNonAutomergedStackForCell {0}", cell->Data().Position.ToString()));
    }
    return stack;
}

}  // namespace Contexts::Game::Controllers
