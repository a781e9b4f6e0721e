#include "ui/lobby/actions/LobbyCardActions.h"

#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"

namespace Contexts::Lobby::Actions {

using Kernel::Controllers::DeckController;
using Kernel::Controllers::EquipmentController;

void LobbyCardChosenAction::Answer(const LobbyEvents::CardChosen& request) {
    const auto deck = ::Controllers::Get<DeckController>();
    const auto equipment = ::Controllers::Get<EquipmentController>();
    if (const auto spell = deck->TryGetAbilityData(request.CardId)) {
        deck->AddCurrentAbility(spell);
    } else if (const auto item = equipment->TryGetEquipmentConfig(request.CardId)) {
        equipment->AddCurrentEquipment(item);
    } else {
        Orvex::Core::Logging::Trace::Fatal("Equipment or ability with id `" + request.CardId + "` not found");
    }
}

}  // namespace Contexts::Lobby::Actions
