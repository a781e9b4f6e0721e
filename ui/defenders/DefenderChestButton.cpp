#include "ui/defenders/DefenderChestButton.h"

#include "engine/canvas/Button.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/battle/events/MetaEvents.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/features/defenders/DefenderChestEvents.h"
#include "game/shared/CommonEvents.h"
#include "ui/defenders/LobbyDefenderChestForm.h"

namespace UI::Quests {

using Contexts::Kernel::Controllers::DefenderChestController;
using Contexts::Kernel::Controllers::TimeController;
using Orvex::EventRouting::EventRouter;

void DefenderChestButton::OnFormOpening() {
    auto& router = *EventRouter::Singleton();
    router.Subscribe<CommonEvents::RealtimeSecTick>(this, &DefenderChestButton::ShowTimer, disposables);
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(this, &DefenderChestButton::Refresh, disposables);
    router.Subscribe<LobbyEvents::DefenderChestCoinsChangedEvent>(this, &DefenderChestButton::Refresh, disposables);
    const auto chest = ::Controllers::Get<DefenderChestController>();
    disposables.Add(chest->ChangeState.Subscribe(this, [this](bool) { Refresh(); }));
    disposables.Add(GetComponent<Engine::Button>()->Clicked().Subscribe(this, &ForceShow));
    Refresh();
}

void DefenderChestButton::ForceShow() { Forms::LobbyDefenderChestForm::OpenInPlaceOfLobby(); }

void DefenderChestButton::Refresh() {
    const auto chest = ::Controllers::Get<DefenderChestController>();
    GetGameObject().SetActive(chest->IsFeatureEnabled());
    if (!chest->IsFeatureEnabled()) return;
    EventRouter::Singleton()->PublishNoThrow(Contexts::Game::GameEvents::OnActiveDefenderChestIcon{});
    const bool isFull = chest->GetTotalCoin() >= chest->ChestCoinsMaxValue();
    !chest->IsActive() || isFull || !chest->IsFirstShown() ? glow->Play() : glow->Stop();
    const int keys = chest->ActiveKeys();
    yellowBadgeView->ShowCount(keys, true);
    badgeView->ShowCount(keys > 0 ? 0 : chest->HasAnyActiveRewards(), true);
    ShowTimer();
}

void DefenderChestButton::ShowTimer() {
    if (!GetGameObject().IsActive()) return;
    const auto left = ::Controllers::Get<DefenderChestController>()->GetResetTimer();
    timerParent->SetActive(left > Engine::TimeSpan());
    timerText->SetText(TimeController::ToShortFormattedTime(left));
}

}  // namespace UI::Quests
