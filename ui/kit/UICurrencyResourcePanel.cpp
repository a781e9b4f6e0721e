#include "ui/kit/UICurrencyResourcePanel.h"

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
            if (event.CurrencyType == currencyType) SetCount(event.Count);
        },
        disposables);
    SetCount(::Controllers::Get<Contexts::Kernel::Controllers::CurrencyController>()->GetCount(currencyType));
    if (!addButton) return;
    disposables.Add(addButton->Clicked().Subscribe(
        this, [] { EventRouter::Singleton()->Publish(LobbyEvents::ChangeLobbyTab{Forms::LobbyTabType::Bank}); }));
}

void UICurrencyResourcePanel::SetInteractable(bool on) {
    if (addButton) addButton->SetInteractable(on);
    if (plusImage) plusImage->SetActive(on);
}

}  // namespace UI
