/*
 * Sets up a battle between two bots from the simulation config and runs it without a player. The
 * entry point loads the config, selects the arena and creates both sides; `SimulationController`
 * then controls the time scale, answers the result screens and hands the outcome to
 * `SimulationReportController`. Both load the config through the same helper and keep their own
 * reference to it.
 */
#include "game/battle/simulation/SimulationEntryPoint.h"

#include "engine/frame/Time.h"
#include "engine/tasks/Waits.h"
#include "framework/assets/DataLoader.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/simulation/SimulationReportController.h"
#include "game/combat/bots/Bot.h"
#include "game/meta/ArenasController.h"

#include <utility>

namespace Contexts::Game {

using Configs::SimulationConfig;
using Controllers::PlayerType;
using Kernel::Controllers::ArenasController;
using Orvex::EventRouting::EventRouter;

namespace {

auto LoadConfigAsync() {
    return Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<SimulationConfig>("SimulationConfig");
}

PlayerInitializeArgs MakePlayerArgs(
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
    // The handler cannot wait for frames, so the confirmations run on as a detached task.
    router.Subscribe<GameEvents::WinLoseEvent>(this, [this] { ConfirmScreensAsync().Forget(); }, disposables);
    router.Subscribe<GameEvents::GameEndedEvent>(
        this, [this](const GameEvents::GameEndedEvent& event) { OnGameEnded(static_cast<int>(event.Winner)); },
        disposables);
    // The scale must be read before it is overwritten, or there would be nothing to go back to.
    originalTimeScale = Engine::Time::Scale();
    Engine::Time::SetScale(simulationConfig->simulationSpeed);
}

void SimulationController::Update() {
    // The reference is null until the config has loaded and again once the speed has been
    // restored. In both cases the scale is left alone and the clock stands still.
    if (!simulationConfig) return;
    // Setting the scale on each update lets a change of `simulationSpeed` take effect during the
    // battle.
    Engine::Time::SetScale(simulationConfig->simulationSpeed);
    // Unscaled time keeps the simulation speed from multiplying the reported duration.
    elapsedSeconds += Engine::Time::UnscaledDelta();
}

/// Confirms each screen one frame after it has opened.
Engine::Task<> SimulationController::ConfirmScreensAsync() {
    co_await Engine::NextFrame();
    Announce(GameEvents::WinLoseConfirmedEvent());
    co_await Engine::NextFrame();
    Announce(GameEvents::ResultsConfirmedEvent());
}

// The speed is restored first, so it is back to normal even if saving the report throws. This also
// clears the config, which stops `Update` from adding to the duration.
void SimulationController::OnGameEnded(int winner) {
    RestoreSpeed();
    const auto report = ::Controllers::Get<SimulationReportController>();
    report->Report.Winner = winner;
    report->Report.DurationInSeconds = elapsedSeconds;
    report->SaveReport();
}

void SimulationController::RestoreSpeed() {
    // Taking the config out makes this a one-time step: a later call, such as `Dispose` after the
    // end of the game, finds null and leaves the scale as it is. The same holds if the config was
    // never loaded.
    if (std::exchange(simulationConfig, {})) Engine::Time::SetScale(originalTimeScale);
}

// Restores the speed here too, for a battle that is left before it has ended.
void SimulationController::Dispose() {
    RestoreSpeed();
    disposables.Dispose();
}

}  // namespace Controllers

Engine::Task<> SimulationEntryPoint::InstallAsync() {
    // `PrepareBattleStart` and `CreateBattle` both read the config, so it has to be loaded before
    // anything else.
    config = co_await LoadConfigAsync();
    PrepareBattleStart();
    co_await RegisterControllersAsync();
}

// Clears the arena set by `PrepareBattleStart`, so that it doesn't carry over into later battles.
Engine::Task<> SimulationEntryPoint::UninstallAsync() {
    UnregisterControllers();
    ::Controllers::Get<ArenasController>()->SetDebugConfig({});
    return {};
}

void SimulationEntryPoint::PrepareBattleStart() {
    const auto arenas = ::Controllers::Get<ArenasController>();
    // The arena has to be in place before the battle start is prepared.
    arenas->SetDebugConfig(config->arenaData);
    arenas->PrepareBattleStart();
}

// Each side is a bot with the other side as its target. The first takes the role of the local
// player, so its figures end up in `Player1Info`.
Engine::Own<Controllers::GameController> SimulationEntryPoint::CreateBattle() const {
    return Engine::Make<Controllers::GameController>(
        Engine::Make<Bot>(), Engine::Make<Bot>(),
        MakePlayerArgs(config->player1Data, PlayerType::LocalPlayer, PlayerType::RemotePlayer, "Bot 1"),
        MakePlayerArgs(config->player2Data, PlayerType::RemotePlayer, PlayerType::LocalPlayer, "Bot 2"),
        Controllers::GameMode::PvP);
}

Engine::Task<> SimulationEntryPoint::RegisterExtraControllersAsync() const {
    const auto controllers = ::Controllers::ControllersLocator::Singleton();
    // `SimulationController` looks up the report controller when the game ends, so that one is
    // registered first.
    co_await controllers->Register<Controllers::SimulationReportController>();
    co_await controllers->Register<Controllers::SimulationController>();
}

void SimulationEntryPoint::UnregisterExtraControllers() const {
    const auto controllers = ::Controllers::ControllersLocator::Singleton();
    controllers->Unregister<Controllers::SimulationReportController>();
    controllers->Unregister<Controllers::SimulationController>();
}

}  // namespace Contexts::Game
