#include "ui/kit/UICurrencyResourcePanel.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/shared/CommonEvents.h"
#include "ui/lobby/LobbyEvents.h"

namespace UI {

using CommonEvents::CurrencyCountChangedEvent;
using Orvex::EventRouting::EventRouter;

void UICurrencyResourcePanel::OnEnabled() {
    EventRouter::Singleton()->Subscribe<CurrencyCountChangedEvent>(
        this,
        [this](const CurrencyCountChangedEvent& event) {
            if (event.CurrencyType == currencyType) CountTo(event.Count, event.Diff);
        },
        disposables);
    SetCount(::Controllers::Get<Contexts::Kernel::Controllers::CurrencyController>()->GetCount(currencyType));
    if (!addButton) return;
    disposables.Add(addButton->Clicked().Subscribe(
        this, [] { EventRouter::Singleton()->Publish(LobbyEvents::ChangeLobbyTab{Forms::LobbyTabType::Bank}); }));
}

void UICurrencyResourcePanel::OnDisabled() {
    disposables.Dispose();
    Engine::Tween::Kill(this);
}

void UICurrencyResourcePanel::CountTo(int count, int diff) {
    constexpr float Seconds = 0.5f;
    Engine::Tween::Kill(this);
    const auto show = [](UICurrencyResourcePanel& panel, int shown) { panel.SetCount(shown); };
    Engine::Tweens::FromTo(Engine::Ref(this), count - diff, count, show, Seconds).SetKey(this);
}

void UICurrencyResourcePanel::SetInteractable(bool on) {
    if (addButton) addButton->SetInteractable(on);
    if (plusImage) plusImage->SetActive(on);
}

}  // namespace UI
