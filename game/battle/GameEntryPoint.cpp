#include "game/battle/GameEntryPoint.h"

#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/LocalPlayer.h"
#include "game/combat/bots/Bot.h"
#include "game/combat/configs/BotNamesDataProvider.h"
#include "game/meta/ArenasController.h"
#include "game/shared/RandUtils.h"

namespace Contexts::Game {

using Configs::BotGender;
using Configs::CharacterVariant;

namespace {

CharacterVariant ChooseCharacter(BotGender gender) {
    const bool isMale = gender == BotGender::Unknown ? RandUtils::Range01() > 0.5f : gender == BotGender::Male;
    return isMale ? CharacterVariant::CharMale : CharacterVariant::CharFemale;
}

}  // namespace

void GameEntryPoint::PrepareBattleStart() {
    ::Controllers::Get<Kernel::Controllers::ArenasController>()->PrepareBattleStart();
}

Engine::Own<Controllers::GameController> GameEntryPoint::CreateBattle() const {
    const auto entry = DataProviders::Get<DataProviders::BotNamesDataProvider>()->GetRandomEntry();
    return Engine::Make<Controllers::GameController>(
        Engine::Make<LocalPlayer>(), Engine::Make<Bot>(), PrepareLocalPlayerArgs(),
        PrepareRemotePlayerArgs(ChooseCharacter(entry.Gender), entry.Name), Controllers::GameMode::PvP);
}

}  // namespace Contexts::Game
