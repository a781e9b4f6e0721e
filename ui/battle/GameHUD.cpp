#include "ui/battle/GameHUD.h"

#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/events/TurnEvents.h"

namespace UI {

using namespace Contexts::Game::GameEvents;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;

void GameHUD::FormOpening() {
    ListeningForm::FormOpening();
    Hear<TurnChangedEvent>([this](const TurnChangedEvent& event) { ShowTurn(event.CurrentTurn); });
    TakeBackKey(giveUpButton);
    const auto gameController = ::Controllers::Get<GameController>();
    abilitiesPanel->Init(gameController->LocalPlayer());
    enemyAbilitiesPanel->Init(gameController->RemotePlayer());
}

void GameHUD::FormOpened() { Publishes<ShowGiveUpConfirmationEvent>(giveUpButton); }

void GameHUD::FormClosing() {
    abilitiesPanel->Dispose();
    enemyAbilitiesPanel->Dispose();
    ListeningForm::FormClosing();
}

void GameHUD::ShowTurn(PlayerType side) const {
    for (const auto& [player, plate] : playerPlates) plate->Hide();
    if (const auto plate = playerPlates.find(side); plate != playerPlates.end()) plate->second->AnimateShow();
}

}  // namespace UI
