#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/battle/events/PlayerEvents.h"
#include "game/battle/simulation/SimulationReport.h"

#include <string>
#include <string_view>

namespace Contexts::Game {
class Player;
}

namespace Contexts::Game::Controllers {

class GameController;

/// Counts what both sides do in a battle. Must be registered after the `GameController`, whose players it reads.
class SimulationReportController final : public Engine::Object,
                                         public ::Controllers::IController,
                                         public Orvex::IDisposable {
public:
    static constexpr std::string_view REPORT_NAME = "SimulationReport.json";

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    /// Writes the report to the player's data folder, on one line, replacing the previous one. Throws if that fails.
    void SaveReport() const;

    Configs::SimulationReportInfo Report;

private:
    Configs::SimulationPlayerInfo& InfoOf(PlayerType player) {
        return player == PlayerType::LocalPlayer ? Report.Player1Info : Report.Player2Info;
    }
    static Configs::SimulationPlayerInfo MakePlayerInfo(const Player& player);
    /// Finds the player's spell or staff with this id; null if there is none.
    static Configs::SimulationAbilityInfo* FindAbility(Configs::SimulationPlayerInfo& info, const std::string& id);
    void OnDamage(const GameEvents::PlayerTakenDamageEvent& event);
    void OnHeal(const GameEvents::PlayerHealedEvent& event);

    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Game::Controllers
