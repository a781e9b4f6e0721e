#include "game/battle/actions/BattleAnalytics.h"

#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/combat/bots/BossBot.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/ArenasController.h"
#include "game/shared/Consts.h"

#include <chrono>
#include <cmath>
#include <optional>
#include <string>

#include <boost/algorithm/string/case_conv.hpp>

namespace Contexts::Game::Actions {
namespace {

using Controllers::GameStateMachineBlackboard;
using Controllers::PlayerType;
using Kernel::Controllers::AnalyticsController;
using Kernel::Controllers::ArenasController;
namespace Trace = Orvex::Core::Logging::Trace;

/// Logs an error and returns null if there is none.
Engine::Ref<AnalyticsController> FindAnalytics() {
    const auto analytics = ::Controllers::ControllersLocator::Singleton()->TryGet<AnalyticsController>();
    if (!analytics) Trace::Fatal("Failed to get AnalyticsController");
    return analytics;
}

/// The opponent, as reported to analytics.
struct Rival {
    explicit Rival(const GameStateMachineBlackboard& battle) {
        const auto arenas = ::Controllers::Get<ArenasController>();
        if (battle.GameMode != Controllers::GameMode::PvE) {
            if (const auto bot = arenas->CurBot()) name = bot->Name();
            race = ::Controllers::Get<Tessaril::Modules::TreasureRace::TreasureRaceController>()->GetCurrentEventGuid();
            return;
        }
        mode = Consts::Value::PvE;
        const auto boss = arenas->GetBossArenaConfig(arenas->CurPVEArenaIndex())->BossArenaCharacter;
        name = boost::algorithm::to_lower_copy(Engine::Format("{0}", boss));
        level = arenas->GetBossGradeIndex();
        phases = battle.RemotePlayer.As<const BossBot>()->CurPhase();
    }

    std::string_view mode = Consts::Value::PvP;
    std::string name;
    std::optional<int> level;          // only bosses have one
    std::optional<int> phases;         // reached by the boss
    std::optional<Engine::Guid> race;  // the treasure race that the duel counts for
};

/// In whole percent, rounded half to even.
int HealthLeftPercent(const PlayerHealth& health) {
    return static_cast<int>(std::nearbyint(health.CurrentHealth() * 100.0 / health.MaxHealth()));
}

}  // namespace

void ReportBattleStart(const GameStateMachineBlackboard& battle) {
    if (const auto analytics = FindAnalytics()) {
        const Rival rival(battle);
        analytics->TrackBattleStart(battle.BattleGuid, rival.mode, rival.name, rival.level, rival.race);
    }
}

void ReportBattleFinish(const GameStateMachineBlackboard& battle) {
    const auto analytics = FindAnalytics();
    if (!analytics) return;
    const bool isWon = battle.Winner == PlayerType::LocalPlayer;
    const auto winner = isWon ? battle.LocalPlayer : battle.RemotePlayer;
    const Rival rival(battle);
    const std::chrono::duration<double> duration(battle.BattleDuration.TotalSeconds());
    analytics->TrackBattleFinish(
        battle.BattleGuid, isWon ? 1 : 0, HealthLeftPercent(*winner->HealthComponent()), battle.TurnsCount, duration,
        rival.mode, rival.name, rival.level, rival.phases, rival.race);
}

}  // namespace Contexts::Game::Actions
