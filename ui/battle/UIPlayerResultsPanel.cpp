#include "ui/battle/UIPlayerResultsPanel.h"

#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/Player.h"
#include "game/combat/configs/HeroStatsDataProvider.h"
#include "game/combat/views/PlayerView.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/AttributeTexts.h"
#include "ui/battle/PlayerStats.h"
#include "ui/battle/ShowAvatar.h"

namespace UI {

using namespace Contexts::Kernel::Controllers;
using Configs::Abilities::AttrShowMode;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;

namespace {

int CalcDeltaCups(PlayerType side, bool isWinner) {
    const auto arena = ::Controllers::Get<ArenasController>()->GetArenaConfig();
    if (isWinner) return arena->WinRewardCups();
    if (side != PlayerType::LocalPlayer) return arena->LoseCups();
    return ::Controllers::Get<RewardsController>()->LastLoseCups();
}

}  // namespace

void UIPlayerResultsPanel::Init(PlayerType side, bool isWinner) {
    const auto player = ::Controllers::Get<GameController>()->GetPlayer(side);
    const PlayerStats stats(side);
    playerName->SetText(player->PlayerName());
    playerLevelLabel->SetText(stats.level);
    totalCupsLabel->SetText(stats.cups);
    heroPowerLabel->SetText(stats.might);
    deltaCupsLabel->SetText(
        GameUtils::FormatAttrDiff(static_cast<float>(CalcDeltaCups(side, isWinner)), AttrShowMode::RawInt));

    const auto heroes = ::DataProviders::Get<::DataProviders::HeroStatsDataProvider>();
    ShowAvatar(
        *avatar, side == PlayerType::RemotePlayer ? heroes->BotAvatars() : heroes->Avatars(), side,
        player->ViewComponent()->CharId());
}

}  // namespace UI
