#include "ui/battle/WinLoseForm.h"

#include "framework/events/EventRouter.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/ResultEvents.h"

namespace UI {

using Contexts::Game::Controllers::PlayerType;
using Contexts::Kernel::Controllers::BackButtonController;

void WinLoseForm::OpenWithArgs(bool localPlayerWin) {
    ::Controllers::Get<BackButtonController>()->AddHandler(closeButton, disposables);
    closeButton->GetGameObject().SetActive(false);
    winLoseScreen->ConfigureView(localPlayerWin);
    localPlayerResults->Init(PlayerType::LocalPlayer, localPlayerWin);
    remotePlayerResults->Init(PlayerType::RemotePlayer, !localPlayerWin);
    Open();  // last: without an animation it is open when this returns
}

void WinLoseForm::FormOpened() {
    closeButton->Clicked().Subscribe(this, [this] {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(Contexts::Game::GameEvents::WinLoseConfirmedEvent());
        Close();
    });
    closeButton->GetGameObject().SetActive(true);
}

void WinLoseForm::FormClosing() {
    disposables.Dispose();
    closeButton->Clicked().Clear();
}

}  // namespace UI
