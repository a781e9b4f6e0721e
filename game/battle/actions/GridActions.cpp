#include "game/battle/actions/GridActions.h"

#include "engine/tasks/Waits.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/GridEvents.h"
#include "game/meta/ArenasController.h"

namespace Contexts::Game::Actions {

using Controllers::GridController;
using Controllers::GridSpawnController;

namespace {

/// Milliseconds in which the player sees what was consumed.
constexpr double PauseAfterConsuming = 300;

}  // namespace

void GameGridCleanupAction::Enter() { FinishAfter(::Controllers::Get<GridSpawnController>()->CheckGridIsFullAsync()); }

void GameScheduleStacksSpawnAction::Enter() {
    Engine::Log::Guard([] { ::Controllers::Get<GridSpawnController>()->ScheduleStacksSpawn(); });
    Finish();
}

void GameGridSpawnAction::Enter() {
    // All layers of the turn charge the staff together, whichever pass consumes them.
    blackboard->CurrentPlayer->StaffComponent()->OnGridProccessingStarted();
    ::Controllers::Get<GridController>()->SetRotatorActive(false);
    FinishAfter(SpawnAsync());
}

Engine::Task<> GameGridSpawnAction::SpawnAsync() {
    const auto spawnController = ::Controllers::Get<GridSpawnController>();
    co_await spawnController->HandleSpawnAsync();
    const auto grid = ::Controllers::Get<Kernel::Controllers::ArenasController>()->CurGrid();
    if (grid->AutoMerge()) {
        const auto consumed = co_await ::Controllers::Get<GridController>()->StartProccess();
        if (!consumed.empty()) co_await Engine::Delay(PauseAfterConsuming);
    }
    co_await spawnController->CheckGridIsEmptyAsync();
}

void GameGridSpawnAction::Exit() { ::Controllers::Get<GridController>()->SetRotatorActive(true); }

void GameGridProccessingAction::Enter() { FinishAfter(ProccessAsync()); }

Engine::Task<> GameGridProccessingAction::ProccessAsync() {
    Announce(GameEvents::GridProccessingStartedEvent());
    const auto consumed = co_await ::Controllers::Get<GridController>()->StartProccess();
    Announce(GameEvents::GridProccessingEndedEvent());
    if (!consumed.empty()) co_await Engine::Delay(PauseAfterConsuming);
}

void GameLockGridRotationAction::Enter() {
    ::Controllers::Get<GridController>()->SetRotatorActive(false);
    Finish();
}

}  // namespace Contexts::Game::Actions
