#include "ui/battle/ResultsForm.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Copy.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/ResultEvents.h"
#include "game/features/quests/QuestsController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Layouts.h"

namespace UI {

using namespace Contexts::Kernel::Controllers;
using Contexts::Game::Controllers::PlayerType;

void ResultsForm::OpenWithArgs(bool localPlayerWin) {
    resultsScreen->ConfigureView(localPlayerWin);
    localPlayerResults->Init(PlayerType::LocalPlayer, localPlayerWin);
    ShowRewards(localPlayerWin);
    ShowChest();
    tasksInfo->Init(::Controllers::Get<QuestsController>());
    Open();
    GameUtils::ForceRebuildLayouts(GetGameObject());
}

void ResultsForm::ShowRewards(bool win) const {
    const auto arena = ::Controllers::Get<ArenasController>()->GetArenaConfig();
    const auto show = [win](UIResourcePanel& panel, int count) {
        panel.GetGameObject().SetActive(win && count > 0);
        panel.SetCount(count);
    };
    rewardPanel->SetActive(win);
    show(*hardPanel, arena->WinRewardHard());
    show(*softPanel, arena->WinRewardSoft());
    show(*expPanel, ::Controllers::Get<RewardsController>()->LastWinExp());
}

void ResultsForm::ShowChest() {
    const int index = ::Controllers::Get<RewardsController>()->LastPvPChestIndex().value_or(-1);
    chestGroup->SetActive(index >= 0);
    flyingChest = {};

    const auto chests = ::Controllers::Get<ChestsController>();
    Engine::Ref<const Configs::Chests::ChestSkinConfig> skin;
    if (!chests->TryGetChestSkinConfig(index, skin)) return;
    chestIcon->SetSprite(skin->Icon());

    // A chest without a free slot has nowhere to fly to.
    ChestsController::ChestStatus status;
    if (!chests->TryGetChestStatus(index, status) || status == ChestsController::ChestStatus::Excess) return;
    flyingChest = Engine::Copy(flyingChestTemplate, chestGroup);
    flyingChest->Init(skin->Icon());
    chests->RegisterFlyingChest(flyingChest);
}

void ResultsForm::OnCloseClicked() {
    Orvex::EventRouting::EventRouter::Singleton()->Publish(Contexts::Game::GameEvents::ResultsConfirmedEvent());
    Close();
}

void ResultsForm::FormClosing() {
    UnskippableForm::FormClosing();
    // The flying chest outlives the form: the lobby continues its flight.
    if (flyingChest)
        flyingChest->GetGameObject().SetParent(&Engine::Canvas::Of(chestIcon->GetGameObject())->GetGameObject());
}

}  // namespace UI
