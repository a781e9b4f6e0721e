#include "ui/pve/PvEResultsForm.h"

#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/simulation/SimulationReportController.h"
#include "game/combat/bots/BossBot.h"
#include "game/combat/configs/HeroStatsDataProvider.h"
#include "game/combat/views/PlayerView.h"
#include "game/shared/Layouts.h"
#include "ui/battle/PlayerStats.h"
#include "ui/battle/ShowAvatar.h"
#include "ui/kit/SeparateThousands.h"

#include <utility>

namespace UI::Forms {

using Contexts::Game::Controllers::PlayerType;

void PvE::UIPvEPlayerResultsPanel::Init() const {
    const auto game = ::Controllers::Get<Contexts::Game::Controllers::GameController>();
    const auto player = game->LocalPlayer();
    const auto boss = game->RemotePlayer().As<const Contexts::Game::BossBot>();
    const PlayerStats stats(PlayerType::LocalPlayer);
    playerName->SetText(player->PlayerName());
    playerLevelLabel->SetText(stats.level);
    heroPowerLabel->SetText(stats.might);
    const auto& report = ::Controllers::Get<Contexts::Game::Controllers::SimulationReportController>()->Report;
    totalDamageLabel->SetText(SeparateThousands(static_cast<int>(report.Player1Info.TotalDamage)));
    phaseImage->SetSprite(
        ::DataProviders::Get<::DataProviders::CommonDataProvider>()->GetPortalsPhaseIcon(boss->CurPhase()));
    gradeLabel->SetText(PlayerStats(PlayerType::RemotePlayer).level);
    ShowAvatar(
        *avatar, ::DataProviders::Get<::DataProviders::HeroStatsDataProvider>()->Avatars(), PlayerType::LocalPlayer,
        player->ViewComponent()->CharId());
}

void PvEResultsForm::OpenWithArgs(
    bool localPlayerWin, const std::vector<PvERewardData>& rewards, int extraSoftReward,
    std::function<void()> onComplete) {
    winLogo->GetGameObject().SetActive(localPlayerWin);
    loseLogo->GetGameObject().SetActive(!localPlayerWin);
    completeCallback = std::move(onComplete);
    playerResults->Init();
    Open();  // the panels have to be active to be animated
    rewardsPanel->Setup(rewards, extraSoftReward);
    GameUtils::ForceRebuildLayouts(GetGameObject());
}

void PvEResultsForm::OnCloseClicked() {
    Close();
    if (const auto callback = std::exchange(completeCallback, {})) callback();
}

}  // namespace UI::Forms
