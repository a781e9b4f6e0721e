#include "ui/pass/BattlePassForm.h"

#include "engine/scene/Copy.h"
#include "engine/tasks/Waits.h"
#include "framework/audio/Melodane.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/MetaEvents.h"
#include "game/features/pass/BattlePassController.h"
#include "game/meta/CardEvents.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Hierarchy.h"
#include "services/bank/BankService.h"
#include "ui/bank/BankNotices.h"
#include "ui/lobby/forms/LobbyTabsForm.h"

#include <utility>

namespace UI {

using Contexts::Game::GameEvents::BattlePassOfferRewardCollect;
using Contexts::Game::GameEvents::BattlePassRewardCollect;
using Contexts::Kernel::Controllers::BattlePassController;
using Orvex::EventRouting::EventRouter;
using Orvex::FormManagement::FormManager;

namespace BattlePass {

void InfoBlockForm::OnCreated() {
    upgradeButton->Clicked().Subscribe(this, [] {
        const auto forms = FormManager::Singleton();
        if (const auto pass = forms->GetForm<Forms::BattlePassForm>()) pass->Close();
        if (const auto tabs = forms->GetForm<Forms::LobbyTabsForm>()) tabs->SelectTab(Forms::LobbyTabType::Deck);
    });
}

void InfoBlockForm::OnFormOpening(int mightCount) { mightText->SetText(std::to_string(mightCount) + "%"); }

void BattlePassButton::OnFormOpening() {
    auto& router = *EventRouter::Singleton();
    const auto refresh = [this] { Refresh(); };
    router.Subscribe<BattlePassRewardCollect>(this, refresh, disposables);
    router.Subscribe<BattlePassOfferRewardCollect>(this, refresh, disposables);
    router.Subscribe<LobbyEvents::CardGradeChanged>(this, refresh, disposables);
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(this, refresh, disposables);
    disposables.Add(
        button->Clicked().Subscribe(this, [] { OpenForm<Forms::BattlePassForm>(*FormManager::Singleton()); }));
    Refresh();
}

void BattlePassButton::Refresh() {
    const auto controller = ::Controllers::Get<BattlePassController>();
    GetGameObject().SetActive(controller->BattlePassIsActive());
    int count = 0;
    glowEffect->SetActive(controller->RewardsIsReady(count));
    uIBadgeView->ShowCount(count, true);
}

}  // namespace BattlePass

namespace Forms {

void BattlePassForm::FormOpening() {
    ListeningForm::FormOpening();
    controller = ::Controllers::Get<BattlePassController>();
    Subscribe<BattlePassRewardCollect>([this] { Refresh(); });
    Subscribe<BattlePassOfferRewardCollect>([this] { Refresh(); });
    disposables.Add(controller->SucessOfferBought.Subscribe(this, [this] { battlePassSpecialRewardsPanel->Hide(); }));
    CloseOnClick(closeButton);
    CloseOnClick(closeButton2);
    BindBackKey(closeButton);
    OnClick(showOfferPanelButton, [this] { ShowOffer(); });
    OnClick(rewardButton, [this] {
        if (!spawnedRowelements.empty()) autoScroller->RequestAutoScroll(&spawnedRowelements.back()->GetRect());
    });
    infoBlockForm->OnFormOpening(controller->MightCount());
    battlePassSpecialRewardsPanel->Hide();
    Refresh();
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(openAudio);
}

void BattlePassForm::Refresh() {
    const auto& pass = controller->CurrentBattlePass();
    const int mightCount = controller->MightCount();
    const bool isBought = controller->GetCurrentBattlePassData().OfferIsBought;
    BuildRows(mightCount);
    battlePassExtraRewards->Show(isBought);
    battlePassExtraRewards->Init(pass.PrimaryPaidRewards);
    const float bannerHeight = isBought ? 0 : battlePassExtraRewards->GetRect().Size().y;
    progressRewardsPanel->SetAnchoredPosition({0, -bannerHeight / 2});
    progressRewardsPanel->SetSizeDelta({0, -bannerHeight});
    ShowProgressAsync(mightCount, controller->LastMightCount()).Forget();
    controller->SetLastMightCount(mightCount);
}

void BattlePassForm::BuildRows(int mightCount) {
    for (const auto& row : std::exchange(spawnedRowelements, {})) GameUtils::SafeDestroyGo(row);
    auto& templateObject = rowTemplate->GetGameObject();
    templateObject.SetActive(true);
    Engine::Ref<Engine::RectTransform> firstActive;
    for (const auto& mark : controller->CurrentBattlePass().MightProgressMarks) {
        const auto row = Engine::Copy(rowTemplate, templateObject.Parent());
        const int index = static_cast<int>(spawnedRowelements.size());
        row->Init(mark, mightCount, controller->GetCurrentBattlePassData(), index);
        if (!firstActive && row->RewardIsActive()) firstActive = &row->GetRect();
        spawnedRowelements.push_back(row);
    }
    templateObject.SetActive(false);
    if (firstActive) autoScroller->RequestAutoScroll(firstActive);
}

/// Waits for the layout of the rows.
Engine::Task<> BattlePassForm::ShowProgressAsync(int mightCount, int prevMightCount) {
    co_await Engine::NextFrame();
    battlePassProgressBar->Init(controller->CurrentBattlePass().MightProgressMarks, mightCount, prevMightCount);
    auto& bar = battlePassProgressBar->GetGameObject();
    bar.SetSiblingIndex(static_cast<int>(bar.Parent()->Children().size()) - 1);  // drawn above the rows
}

void BattlePassForm::ShowOffer() {
    if (!Orvex::Bank::BankService::Singleton()->IsInitialized()) {
        OpenForm<BankNotAvailableTopmostForm>(*FormManager::Singleton());
        return;
    }
    const auto& pass = controller->CurrentBattlePass();
    battlePassSpecialRewardsPanel->Show(pass.PrimaryPaidRewards, pass.TotalProgressPaidRewards());
    controller->OnShowOfferWindow();
}

}  // namespace Forms

}  // namespace UI
