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

/// Counts what both sides do in a battle. Registered after the `GameController`, whose players it reads.
class SimulationReportController final : public Engine::Object,
                                         public ::Controllers::IController,
                                         public Orvex::IDisposable {
public:
    static constexpr std::string_view REPORT_NAME = "SimulationReport.json";

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    /// On one line, over an earlier one, in the player's folder. Throws when it can't be written.
    void SaveReport() const;

    Configs::SimulationReportInfo Report;

private:
    Configs::SimulationPlayerInfo& InfoOf(PlayerType player) {
        return player == PlayerType::LocalPlayer ? Report.Player1Info : Report.Player2Info;
    }
    static Configs::SimulationPlayerInfo Describe(const Player& player);
    /// The spell with that id, otherwise the staff; null when the player has neither.
    static Configs::SimulationAbilityInfo* Find(Configs::SimulationPlayerInfo& info, const std::string& id);
    void OnDamage(const GameEvents::PlayerTakenDamageEvent& event);
    void OnHeal(const GameEvents::PlayerHealedEvent& event);

    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Game::Controllers
