#include "ui/battle/WinLoseForm.h"

#include "game/battle/events/ResultEvents.h"

namespace UI {

using Contexts::Game::Controllers::PlayerType;

void WinLoseForm::OpenWithArgs(bool localPlayerWin) {
    winLoseScreen->ConfigureView(localPlayerWin);
    localPlayerResults->Init(PlayerType::LocalPlayer, localPlayerWin);
    remotePlayerResults->Init(PlayerType::RemotePlayer, !localPlayerWin);
    Open();
}

void WinLoseForm::OnCloseClicked() {
    Orvex::EventRouting::EventRouter::Singleton()->Publish(Contexts::Game::GameEvents::WinLoseConfirmedEvent());
    Close();
}

}  // namespace UI
