#include "ui/battle/GiveUpConfirmationForm.h"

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
    ListeningForm::FormOpening();
    words->SetText(GameUtils::SafeLocalize(FindWords()));
    TakeBackKey(closeButton);
    for (const auto& button : {closeButton, blackoutButton, cancelButton}) Closes(button);
    OnClick(confirmButton, [this] {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(Contexts::Game::GameEvents::GiveUpConfirmedEvent());
        Close();
    });
}

}  // namespace UI
