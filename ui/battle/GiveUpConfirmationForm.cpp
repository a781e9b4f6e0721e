#include "ui/battle/GiveUpConfirmationForm.h"

#include "framework/events/EventRouter.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/ResultEvents.h"

namespace UI {

void GiveUpConfirmationForm::FormOpening() {
    const bool isBossFight = ::Controllers::Get<Contexts::Game::Controllers::GameController>()->IsBossFightMode();
    duelWords->SetActive(!isBossFight);
    bossWords->SetActive(isBossFight);
    ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>()->AddHandler(closeButton, disposables);
    for (const auto& button : {closeButton, blackoutButton, cancelButton}) {
        disposables.Add(button->Clicked().Subscribe(this, [this] { Close(); }));
    }
    disposables.Add(confirmButton->Clicked().Subscribe(this, [this] {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(Contexts::Game::GameEvents::GiveUpConfirmedEvent());
        Close();
    }));
}

void GiveUpConfirmationForm::FormClosing() { disposables.Dispose(); }

}  // namespace UI
