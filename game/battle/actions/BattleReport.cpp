#include "game/battle/actions/BattleReport.h"

#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/combat/Player.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/ArenasController.h"
#include "game/shared/Consts.h"

#include <chrono>
#include <cmath>

namespace Contexts::Game::Actions {
namespace {

using Controllers::GameStateMachineBlackboard;
using Controllers::PlayerType;
using Kernel::Controllers::AnalyticsController;
using Kernel::Controllers::ArenasController;
namespace Trace = Orvex::Core::Logging::Trace;

/// Complains when there is none.
Engine::Ref<AnalyticsController> FindAnalytics() {
    const auto analytics = ::Controllers::ControllersLocator::Singleton()->TryGet<AnalyticsController>();
    if (!analytics) Trace::Fatal("Failed to get AnalyticsController");
    return analytics;
}

std::string BotName() {
    const auto bot = ::Controllers::Get<ArenasController>()->CurBot();
    return bot ? bot->Name() : std::string();
}

/// In whole percent, halves to even.
int HealthLeft(const PlayerHealth& health) {
    return static_cast<int>(std::nearbyint(health.CurrentHealth() * 100.0 / health.MaxHealth()));
}

}  // namespace

void ReportBattleStart(const GameStateMachineBlackboard& battle) {
    if (const auto analytics = FindAnalytics()) {
        analytics->TrackBattleStart(battle.BattleGuid, Consts::Value::PvP, BotName());
    }
}

void ReportBattleFinish(const GameStateMachineBlackboard& battle) {
    const auto analytics = FindAnalytics();
    if (!analytics) return;
    const bool isWon = battle.Winner == PlayerType::LocalPlayer;
    const auto winner = isWon ? battle.LocalPlayer : battle.RemotePlayer;
    const std::chrono::duration<double> duration(battle.BattleDuration.TotalSeconds());
    analytics->TrackBattleFinish(
        battle.BattleGuid, isWon ? 1 : 0, HealthLeft(*winner->HealthComponent()), battle.TurnsCount, duration,
        Consts::Value::PvP, BotName());
}

}  // namespace Contexts::Game::Actions
