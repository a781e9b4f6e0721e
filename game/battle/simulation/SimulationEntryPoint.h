#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/battle/ABattleEntryPoint.h"
#include "game/battle/simulation/SimulationConfig.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

namespace Controllers {

/// Runs a duel between two bots to its end at the configured speed, confirms its result screens, and saves a report.
class SimulationController final : public Engine::Object,
                                   public ::Controllers::IController,
                                   public ::Controllers::IUpdatableController,
                                   public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Update() override;
    void Dispose() override;

private:
    Engine::Task<> ConfirmScreensAsync();
    void OnGameEnded(int winner);
    void RestoreSpeed();

    Engine::Ref<const Configs::SimulationConfig> simulationConfig;
    Orvex::Core::CompositeDisposable disposables;
    float originalTimeScale = 1;  // to be restored afterwards
    float elapsedSeconds = 0;
};

}  // namespace Controllers

/// Sets up a duel between two bots. The game's own screens don't lead there.
class SimulationEntryPoint final : public ABattleEntryPoint {
public:
    Engine::Task<> InstallAsync() override;
    Engine::Task<> UninstallAsync() override;

protected:
    void PrepareBattleStart() override;
    Engine::Own<Controllers::GameController> CreateBattle() const override;
    Engine::Task<> RegisterExtraControllersAsync() const override;
    void UnregisterExtraControllers() const override;

private:
    Engine::Ref<const Configs::SimulationConfig> config;

    BOOST_DESCRIBE_CLASS(SimulationEntryPoint, (ABattleEntryPoint), (), (), ())
};

}  // namespace Contexts::Game
