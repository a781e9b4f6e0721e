#include "ui/deck/SelectedCardForm.h"

#include "engine/scene/GameObject.h"
#include "framework/events/EventRouter.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "ui/deck/CardHelpers.h"
#include "ui/lobby/LobbyEvents.h"

#include <stdexcept>

namespace UI {

using Contexts::Kernel::Controllers::CardsController;
using Orvex::EventRouting::EventRouter;

template <class Base>
void ASelectedCard<Base>::Show(const std::string& id, Engine::Ref<Engine::RectTransform> pivot) {
    const auto cards = ::Controllers::Get<CardsController>();
    const auto card = cards->TryGetCardConfig(id);
    if (!card) throw std::invalid_argument("CardConfig with id `" + id + "` not found");
    cardId = id;
    const bool isSpell = card->SlotType() == Configs::Equipment::EquipSlotType::Deck;
    spellCard->GetGameObject().SetActive(isSpell);
    equipCard->GetGameObject().SetActive(!isSpell);
    (isSpell ? spellCard : equipCard)->Init(id, false, false);
    const bool isEquipped = IsCardEquipped(id);
    equippedMark->GetGameObject().SetActive(isEquipped);
    chooseButton->GetGameObject().SetActive(!isEquipped);
    chooseButton->SetInteractable(cards->IsUnlocked(id));
    titleLabel->SetText(cards->GetTitle(id));
    const bool canBeUpgraded = cards->IsEnoughFragmentsForUpgrade(id);
    upgradeButton->GetGameObject().SetActive(canBeUpgraded);
    infoButton->GetGameObject().SetActive(!canBeUpgraded);
    if (pivot) popupRoot->SetPosition(pivot->Position());
}

template <class Base>
void ASelectedCard<Base>::SubscribeToButtons(Orvex::Core::CompositeDisposable& subscriptions) {
    subscriptions.Add(upgradeButton->Clicked().Subscribe(this, [this] { ShowUpgrade(); }));
    subscriptions.Add(infoButton->Clicked().Subscribe(this, [this] { ShowUpgrade(); }));
    subscriptions.Add(chooseButton->Clicked().Subscribe(this, [this] { Choose(); }));
}

template <class Base>
void ASelectedCard<Base>::ShowUpgrade() {
    EventRouter::Singleton()->Publish(LobbyEvents::ShowCardUpgrade{.CardId = cardId, .ShowUpgrade = true});
    ClosePopup();
}

template <class Base>
void ASelectedCard<Base>::Choose() {
    EventRouter::Singleton()->Publish(LobbyEvents::CardChosen{cardId});
    ClosePopup();
}

void UISelectedCard::OpenWithArg(const std::string& id, Engine::Ref<Engine::RectTransform> pivot) {
    GetGameObject().SetActive(true);
    Show(id, pivot);
}

void UISelectedCard::OnEnabled() {
    SubscribeToButtons(disposables);
    disposables.Add(closeButton->Clicked().Subscribe(this, [this] { Close(); }));
}

}  // namespace UI

namespace UI::Forms {

void SelectedCardForm::OpenWithArg(const std::string& id, Engine::Ref<Engine::RectTransform> pivot) {
    Show(id, pivot);
    Open();
}

void SelectedCardForm::FormOpening() {
    ListeningForm::FormOpening();
    ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>()->AddHandler(
        [this] { Close(); }, disposables);
    SubscribeToButtons(disposables);
    for (const auto& card : {spellCard, equipCard}) {
        disposables.Add(card->OnClickCard.Subscribe(this, [this](UICardInfo&) { ShowUpgrade(); }));
    }
}

}  // namespace UI::Forms
