#include "ui/battle/PlayerStats.h"

#include "engine/values/Random.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/bots/BossBot.h"
#include "game/meta/ArenasController.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/AttributeTexts.h"

#include <functional>

namespace UI {

using namespace Contexts::Kernel::Controllers;
using Configs::Abilities::AttrShowMode;
using Contexts::Game::BossBot;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;

namespace {

int Cups(const Contexts::Game::Player& player) {
    const auto arenas = ::Controllers::Get<ArenasController>();
    if (player.PlayerType() == PlayerType::LocalPlayer) return arenas->GetCupsCount();
    const auto arena = arenas->GetArenaConfig();
    Engine::Random random(std::hash<std::string>()(player.PlayerName()));
    return random.Range(arena->RequiredCups(), arena->MaxCups() + 1);
}

}  // namespace

PlayerStats::PlayerStats(PlayerType side) {
    const auto player = ::Controllers::Get<GameController>()->GetPlayer(side);
    const auto heroes = ::Controllers::Get<HeroStatsController>();
    if (const auto boss = player.As<const BossBot>()) {  // the same values as on its portal
        const auto arenas = ::Controllers::Get<ArenasController>();
        const auto character = arenas->GetBossArenaConfig(arenas->CurPVEArenaIndex())->BossArenaCharacter;
        level = heroes->GetLevelNameShort(arenas->GetBossFightGrade(character));
        might = boss->Config()->Power();
        return;
    }
    level = heroes->GetLevelNameShort(player->HeroLevel());
    cups = GameUtils::FormatAttrValue(static_cast<float>(Cups(*player)), AttrShowMode::RawInt);
    might = GameUtils::FormatAttrValue(player->EquipComponent()->MightMul(), AttrShowMode::MultipierPercents);
}

}  // namespace UI
