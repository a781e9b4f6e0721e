#include "ui/battle/GiveUpConfirmationForm.h"

#include "framework/events/EventRouter.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/ResultEvents.h"
#include "game/meta/ArenasController.h"
#include "game/shared/Localization.h"

namespace UI {

namespace {

std::string FindWords() {
    if (::Controllers::Get<Contexts::Game::Controllers::GameController>()->IsBossFightMode()) {
        return "Battle/GiveUpBossWords";
    }
    const auto arena = ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>()->GetArenaConfig();
    return arena->LoseCups() < 0 ? "Battle/GiveUpWords" : "Battle/GiveUpFreeWords";
}

}  // namespace

void GiveUpConfirmationForm::FormOpening() {
    words->SetText(GameUtils::SafeLocalize(FindWords()));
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
