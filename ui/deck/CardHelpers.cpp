#include "ui/deck/CardHelpers.h"

#include "engine/values/Characters.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"
#include "ui/deck/UICardIcon.h"
#include "ui/lobby/LobbyEvents.h"

#include <algorithm>

namespace UI {

bool IsCardEquipped(const std::string& cardId) {
    using namespace Contexts::Kernel::Controllers;
    const auto isThisCard = [&](const auto& slot) { return slot.second == cardId; };
    return std::ranges::any_of(::Controllers::Get<DeckController>()->GetCurrentDeck(), isThisCard) ||
           ::Controllers::Get<EquipmentController>()->IsItemEquiped(cardId);
}

bool TryShowCard(const UICardIcon& icon) {
    if (Engine::Trim(icon.CardId()).empty()) return false;
    Orvex::EventRouting::EventRouter::Singleton()->Publish(
        LobbyEvents::ShowCardUpgrade{.CardId = icon.CardId(), .ShowUpgrade = true});
    return true;
}

}  // namespace UI
