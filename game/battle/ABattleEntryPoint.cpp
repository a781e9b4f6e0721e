#include "game/battle/ABattleEntryPoint.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/TurnEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/CardsController.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/Localization.h"
#include "game/shared/Sounds.h"

#include <utility>
#include <vector>

namespace Contexts::Game {

using ::Controllers::ControllersLocator;
using ::Controllers::Get;
using Controllers::PlayerType;
using namespace Kernel::Controllers;

Engine::Task<> ABattleEntryPoint::InstallAsync() {
    PrepareBattleStart();
    co_await RegisterControllersAsync();
    Announce(GameEvents::GameInstalledEvent());
    musicHandler = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Music::Battle, true);
}

Engine::Task<> ABattleEntryPoint::RegisterControllersAsync() const {
    const auto controllers = ControllersLocator::Singleton();
    std::vector<Engine::AnyTask> tasks;  // order matters: each asks for those before it
    tasks.push_back(controllers->Register<Controllers::GridController>());
    tasks.push_back(controllers->Register<Controllers::GridSpawnController>());
    tasks.push_back(controllers->Register<Controllers::StacksGeneratorController>());
    tasks.push_back(controllers->Register(CreateBattle()));
    tasks.push_back(RegisterExtraControllersAsync());
    return Engine::WhenAll(std::move(tasks));
}

void ABattleEntryPoint::UnregisterControllers() const {
    const auto controllers = ControllersLocator::Singleton();
    controllers->Unregister<Controllers::GridController>();
    controllers->Unregister<Controllers::GridSpawnController>();
    controllers->Unregister<Controllers::StacksGeneratorController>();
    controllers->Unregister<Controllers::GameController>();
    UnregisterExtraControllers();
}

PlayerInitializeArgs ABattleEntryPoint::PrepareLocalPlayerArgs() {
    const auto hero = Get<HeroStatsController>();
    return {
        .PlayerType = PlayerType::LocalPlayer,
        .CharId = hero->CurCharId(),
        .PlayerName = hero->GetPlayerName(),
        .HeroLevel = hero->CurLevel(),
        .MightMul = Get<CardsController>()->GetMightMultiplier(),
        .Equipment = Get<EquipmentController>()->GetCurrentEquipment(),
        .Abilities = Get<DeckController>()->GetCurrentAbilities(),
        .Target = PlayerType::RemotePlayer,
    };
}

PlayerInitializeArgs ABattleEntryPoint::PrepareRemotePlayerArgs(Configs::CharacterVariant character, std::string name) {
    const auto bot = Get<ArenasController>()->CurBot();
    const bool hasName = !bot->OverrideName().IsEmpty();
    Orvex::Core::Logging::Trace::Debug<ABattleEntryPoint>(
        Engine::Format("PrepareRemotePlayerArgs botConfig: {0} AI: {1}", bot->Name(), bot->AI()->Name()));
    return {
        .PlayerType = PlayerType::RemotePlayer,
        .CharId = bot->OverrideCharId().value_or(character),
        .OverrideMaxHP = bot->OverrideMaxHP(),
        .PlayerName = hasName ? GameUtils::SafeGetLocalizedString(bot->OverrideName()) : std::move(name),
        .HeroLevel = bot->HeroLevel(),
        .MightMul = bot->MightMul(),
        .Equipment = bot->Equipment(),
        .Abilities = bot->Abilities(),
        .Target = PlayerType::LocalPlayer,
        .BotData = bot->AI(),
    };
}

Engine::Task<> ABattleEntryPoint::UninstallAsync() {
    UnregisterControllers();
    musicHandler.Dispose();
    return {};
}

}  // namespace Contexts::Game
