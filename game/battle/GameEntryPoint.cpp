#include "game/battle/GameEntryPoint.h"

#include "engine/tasks/Waits.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/PracticeTurns.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/events/TurnEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/meta/ArenasController.h"
#include "game/shared/Sounds.h"

#include <utility>
#include <vector>

namespace Contexts::Game {

using ::Controllers::ControllersLocator;

Engine::Task<> GameEntryPoint::InstallAsync() {
    ::Controllers::Get<Kernel::Controllers::ArenasController>()->PrepareBattleStart();
    co_await RegisterControllersAsync();
    musicHandler = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Music::Battle, true);
    turns = Engine::Make<PracticeTurns>();
    turns->PlayAsync().Forget();
    Orvex::EventRouting::EventRouter::Singleton()->Publish(GameEvents::GameInstalledEvent());
}

Engine::Task<> GameEntryPoint::RegisterControllersAsync() {
    const auto controllers = ControllersLocator::Singleton();
    std::vector<Engine::AnyTask> initialised;  // in this order: each asks for those before it
    initialised.push_back(controllers->Register<Controllers::GridController>());
    initialised.push_back(controllers->Register<Controllers::GridSpawnController>());
    initialised.push_back(controllers->Register<Controllers::StacksGeneratorController>());
    return Engine::WhenAll(std::move(initialised));
}

void GameEntryPoint::UnregisterControllers() {
    const auto controllers = ControllersLocator::Singleton();
    controllers->Unregister<Controllers::GridController>();
    controllers->Unregister<Controllers::GridSpawnController>();
    controllers->Unregister<Controllers::StacksGeneratorController>();
}

Engine::Task<> GameEntryPoint::UninstallAsync() {
    turns.Reset();
    UnregisterControllers();
    musicHandler.Dispose();
    return {};
}

}  // namespace Contexts::Game
