#include "game/battle/BossFightEntryPoint.h"

#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/simulation/SimulationReportController.h"
#include "game/combat/LocalPlayer.h"
#include "game/combat/bots/BossBot.h"
#include "game/combat/configs/BotNamesDataProvider.h"
#include "game/meta/ArenasController.h"

namespace Contexts::Game {

using ::Controllers::ControllersLocator;
using ::Controllers::Get;
using Kernel::Controllers::ArenasController;

void BossFightEntryPoint::PrepareBattleStart() { Get<ArenasController>()->PrepareBossFightStart(); }

Engine::Own<Controllers::GameController> BossFightEntryPoint::CreateBattle() const {
    const auto entry = DataProviders::Get<DataProviders::BotNamesDataProvider>()->GetRandomEntry();
    return Engine::Make<Controllers::GameController>(
        Engine::Make<LocalPlayer>(),
        Engine::Make<BossBot>(Get<ArenasController>()->CurBot().As<const Configs::BossConfig>()),
        PrepareLocalPlayerArgs(), PrepareRemotePlayerArgs(Configs::CharacterVariant::CharDummy, entry.Name),
        Controllers::GameMode::PvE);
}

/// The report counts the player's damage, which the results screen shows.
Engine::Task<> BossFightEntryPoint::RegisterExtraControllersAsync() const {
    return ControllersLocator::Singleton()->Register<Controllers::SimulationReportController>();
}
void BossFightEntryPoint::UnregisterExtraControllers() const {
    ControllersLocator::Singleton()->Unregister<Controllers::SimulationReportController>();
}

}  // namespace Contexts::Game
