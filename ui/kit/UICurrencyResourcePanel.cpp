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
            if (event.CurrencyType == currencyType && event.Diff != 0) CountTo(event.Count, event.Diff);
        },
        disposables);
    SetCount(GetCount());
    if (!addButton) return;
    disposables.Add(addButton->Clicked().Subscribe(this, [shelf = Configs::Bank::ShelfOf(currencyType)] {
        EventRouter::Singleton()->Publish(LobbyEvents::ChangeLobbyTab{Forms::LobbyTabType::Bank});
        EventRouter::Singleton()->Publish(LobbyEvents::SelectBankGroupEvent{shelf});
    }));
}

void UICurrencyResourcePanel::OnDisabled() {
    disposables.Dispose();
    Engine::Tween::Kill(this);
}

int UICurrencyResourcePanel::GetCount() const {
    return ::Controllers::Get<Contexts::Kernel::Controllers::CurrencyController>()->GetCount(currencyType);
}

Engine::Task<> UICurrencyResourcePanel::AwaitAsync(int coming, Engine::Task<> flight) {
    const Engine::Ref self(this);
    Engine::Tween::Kill(this);
    SetCount(GetCount() - coming);
    co_await flight.Ended();
    if (self && IsActiveAndEnabled()) CountTo(GetCount(), coming);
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
