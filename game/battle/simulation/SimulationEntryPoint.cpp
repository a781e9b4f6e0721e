#include "game/battle/simulation/SimulationEntryPoint.h"

#include "engine/frame/Time.h"
#include "engine/tasks/Waits.h"
#include "framework/assets/DataLoader.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/battle/simulation/SimulationReportController.h"
#include "game/combat/bots/Bot.h"
#include "game/meta/ArenasController.h"

#include <utility>
#include <vector>

namespace Contexts::Game {

using Configs::SimulationConfig;
using Controllers::PlayerType;
using Kernel::Controllers::ArenasController;
using Orvex::EventRouting::EventRouter;

namespace {

auto LoadConfigAsync() {
    return Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<SimulationConfig>("SimulationConfig");
}

PlayerInitializeArgs Describe(
    const Configs::SimulatePlayerData& data, PlayerType side, PlayerType target, std::string name) {
    return {
        .PlayerType = side,
        .CharId = Configs::CharacterVariant::CharFemale,
        .PlayerName = std::move(name),
        .HeroLevel = data.heroLevel,
        .MightMul = data.MightMul(),
        .Equipment = data.equipment,
        .Abilities = data.abilities,
        .Target = target,
        .BotData = data.ai,
    };
}

}  // namespace

namespace Controllers {

Engine::Task<> SimulationController::InitializeAsync() {
    simulationConfig = co_await LoadConfigAsync();
    auto& router = *EventRouter::Singleton();
    router.Subscribe<GameEvents::WinLoseEvent>(this, [this] { ConfirmScreensAsync().Forget(); }, disposables);
    router.Subscribe<GameEvents::GameEndedEvent>(
        this, [this](const GameEvents::GameEndedEvent& event) { OnGameEnded(static_cast<int>(event.Winner)); },
        disposables);
    timeScale = Engine::Time::Scale();
    Engine::Time::SetScale(simulationConfig->simulationSpeed);
}

void SimulationController::Update() {
    if (!simulationConfig) return;
    Engine::Time::SetScale(simulationConfig->simulationSpeed);
    elapsedSeconds += Engine::Time::UnscaledDelta();
}

/// Each a frame after it has opened.
Engine::Task<> SimulationController::ConfirmScreensAsync() {
    co_await Engine::NextFrame();
    EventRouter::Singleton()->Publish(GameEvents::WinLoseConfirmedEvent());
    co_await Engine::NextFrame();
    EventRouter::Singleton()->Publish(GameEvents::ResultsConfirmedEvent());
}

void SimulationController::OnGameEnded(int winner) {
    RestoreSpeed();
    const auto report = ::Controllers::Get<SimulationReportController>();
    report->Report.Winner = winner;
    report->Report.DurationInSeconds = elapsedSeconds;
    report->SaveReport();
}

void SimulationController::RestoreSpeed() {
    if (std::exchange(simulationConfig, {})) Engine::Time::SetScale(timeScale);
}

void SimulationController::Dispose() {
    RestoreSpeed();
    disposables.Dispose();
}

}  // namespace Controllers

Engine::Task<> SimulationEntryPoint::InstallAsync() {
    const auto config = co_await LoadConfigAsync();
    const auto arenas = ::Controllers::Get<ArenasController>();
    arenas->SetDebugConfig(config->arenaData);
    arenas->PrepareBattleStart();
    const auto controllers = ::Controllers::ControllersLocator::Singleton();
    std::vector<Engine::AnyTask> initialised;  // in this order: each asks for those before it
    initialised.push_back(controllers->Register<Controllers::GridController>());
    initialised.push_back(controllers->Register<Controllers::GridSpawnController>());
    initialised.push_back(controllers->Register<Controllers::StacksGeneratorController>());
    initialised.push_back(controllers->Register(Engine::Make<Controllers::GameController>(
        Engine::Make<Bot>(), Engine::Make<Bot>(),
        Describe(config->player1Data, PlayerType::LocalPlayer, PlayerType::RemotePlayer, "Bot 1"),
        Describe(config->player2Data, PlayerType::RemotePlayer, PlayerType::LocalPlayer, "Bot 2"),
        Controllers::GameMode::PvP)));
    initialised.push_back(controllers->Register<Controllers::SimulationReportController>());
    initialised.push_back(controllers->Register<Controllers::SimulationController>());
    co_await Engine::WhenAll(std::move(initialised));
}

Engine::Task<> SimulationEntryPoint::UninstallAsync() {
    const auto controllers = ::Controllers::ControllersLocator::Singleton();
    controllers->Unregister<Controllers::GridController>();
    controllers->Unregister<Controllers::GridSpawnController>();
    controllers->Unregister<Controllers::StacksGeneratorController>();
    controllers->Unregister<Controllers::GameController>();
    controllers->Unregister<Controllers::SimulationReportController>();
    controllers->Unregister<Controllers::SimulationController>();
    ::Controllers::Get<ArenasController>()->SetDebugConfig({});
    return {};
}

}  // namespace Contexts::Game
