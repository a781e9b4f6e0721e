/*
 * Shows the equipment of one battle player on a figure, whether the figure is created before or
 * after the battle is installed. Creation either finds the game controller at once or waits for
 * the installation event, and later queries go through the stored controller.
 */
#include "game/combat/views/GameCharacterEquipmentView.h"

#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/Player.h"

namespace Contexts::Game {

void GameCharacterEquipmentView::OnCreated() {
    CharacterEquipmentView::OnCreated();
    gameController = ::Controllers::ControllersLocator::Singleton()->TryGet<Controllers::GameController>();
    // With a controller already there, no subscription is needed.
    if (gameController) return SetCurrentVisibleSlots();
    const auto onInstalled = [](GameCharacterEquipmentView& view) {
        // The controller must be stored first, because `SetCurrentVisibleSlots` dereferences it.
        view.gameController = ::Controllers::Get<Controllers::GameController>();
        view.SetCurrentVisibleSlots();
    };
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<GameEvents::GameInstalledEvent>(
        this, onInstalled, disposables);
}

void GameCharacterEquipmentView::SetCurrentVisibleSlots() {
    SetVisibleSlots(gameController->GetPlayer(playerType)->EquipComponent()->GetCurrentEquipmentIds());
}

bool GameCharacterEquipmentView::isStaffEquipped() const {
    return gameController->GetPlayer(playerType)->EquipComponent()->isStaffEquipped();
}

}  // namespace Contexts::Game
