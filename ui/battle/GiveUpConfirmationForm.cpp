#include "ui/battle/GiveUpConfirmationForm.h"

#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"

namespace UI {

void GiveUpConfirmationForm::FormOpening() {
    ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>()->AddHandler(closeButton, disposables);
    for (const auto& button : {closeButton, blackoutButton, cancelButton, confirmButton}) {
        disposables.Add(button->Clicked().Subscribe(this, [this] { Close(); }));
    }
}

void GiveUpConfirmationForm::FormClosing() { disposables.Dispose(); }

}  // namespace UI
