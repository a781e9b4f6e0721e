#include "ui/lobby/actions/LobbyCardActions.h"

#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/combat/configs/StaffConfig.h"
#include "game/meta/CardsController.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"
#include "game/meta/EquipmentDataProvider.h"
#include "ui/deck/ItemUpgradeForms.h"
#include "ui/deck/SelectedCardForm.h"

#include <algorithm>

namespace Contexts::Lobby::Actions {

using namespace Kernel::Controllers;
using namespace UI::Forms;

namespace {

void LogMissingCard(const std::string& cardId) {
    Orvex::Core::Logging::Trace::Fatal("Equipment or ability with id `" + cardId + "` not found");
}

}  // namespace

void LobbyCardChosenAction::Answer(const LobbyEvents::CardChosen& request) {
    const auto deck = ::Controllers::Get<DeckController>();
    const auto equipment = ::Controllers::Get<EquipmentController>();
    if (const auto spell = deck->TryGetAbilityData(request.CardId)) {
        deck->AddCurrentAbility(spell);
    } else if (const auto item = equipment->TryGetEquipmentConfig(request.CardId)) {
        equipment->AddCurrentEquipment(item);
    } else {
        LogMissingCard(request.CardId);
    }
}

void LobbyShowSelectedCardAction::Answer(const LobbyEvents::ShowSelectedCard& request) {
    FormManager::Singleton()->GetForm<SelectedCardForm>()->OpenWithArg(request.CardId, request.Pivot);
}

void LobbyShowCardUpgradeAction::Answer(const LobbyEvents::ShowCardUpgrade& request) {
    using namespace Configs::Equipment;
    const auto cards = ::Controllers::Get<CardsController>();
    const int maxGrade = cards->GetMaxGrade(request.CardId);
    const int grade = std::clamp(cards->GetGrade(request.CardId), 0, maxGrade);
    const auto open = [&]<class Form>(Engine::Ref<Form> form, const auto& item) {
        form->OpenWithArg(item, grade, std::min(grade + 1, maxGrade), cards->GetMightMultiplier(), request.ShowUpgrade);
    };
    const auto& forms = *FormManager::Singleton();
    const auto equipment = DataProviders::Get<DataProviders::EquipmentDataProvider>();
    if (const auto spell = ::Controllers::Get<DeckController>()->TryGetAbilityData(request.CardId)) {
        open(forms.GetForm<AbilityUpgradeForm>(), spell);
    } else if (const auto hat = equipment->TryGetEquipmentConfig<HatConfig>(request.CardId)) {
        open(forms.GetForm<HatUpgradeForm>(), hat);
    } else if (const auto cape = equipment->TryGetEquipmentConfig<CapeConfig>(request.CardId)) {
        open(forms.GetForm<CapeUpgradeForm>(), cape);
    } else if (const auto staff = equipment->TryGetEquipmentConfig<StaffConfig>(request.CardId)) {
        open(forms.GetForm<AbilityUpgradeForm>(), staff->StaffAbility());
    } else {
        LogMissingCard(request.CardId);
    }
}

}  // namespace Contexts::Lobby::Actions
