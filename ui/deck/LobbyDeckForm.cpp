#include "ui/deck/LobbyDeckForm.h"

#include "engine/values/Characters.h"
#include "engine/values/Format.h"
#include "engine/values/NameOf.h"
#include "framework/forms/FormManager.h"
#include "game/shared/EnumUtils.h"
#include "ui/deck/SelectedCardForm.h"
#include "ui/lobby/LobbyEvents.h"

namespace UI::Forms {

using Configs::Equipment::EquipSlotType;

void LobbyDeckForm::FormOpening() {
    ListeningForm::FormOpening();
    for (const auto& [toggle, element] : elementToggles) {
        toggle->SetIsOnQuietly(element.empty());
        disposables.Add(toggle->ValueChanged().Subscribe(this, [this, element](bool on) {
            if (on) OnElementToggleChanged(element);
        }));
    }
    disposables.Add(tabController->OnTabChanged.Subscribe(this, [this](const std::string& tab) { OnTabChanged(tab); }));
    tabController->Init(Engine::Format("{0}", TabType::Spells));
    Subscribe<LobbyEvents::ChangeDeckFormTab>([this](const LobbyEvents::ChangeDeckFormTab& request) {
        tabController->SelectTab(Engine::Format("{0}", request.Tab));
    });
}

void LobbyDeckForm::FormClosing() {
    ListeningForm::FormClosing();
    CloseSelectedCard();
}

void LobbyDeckForm::OnTabChanged(const std::string& tabName) {
    ClearSelectedImpactonType();
    TabType tab;
    if (!EnumUtils::TryParseEnumWithPrefix(Engine::Format("{0}/{1}", Engine::NameOf<TabType>(), tabName), true, tab))
        return;
    const auto show = [this](ASelectCardsPanel& panel, EquipSlotType kind) {
        panel.Init(kind);
        SetActiveToggles(panel.GetPresentingElements());
    };
    switch (tab) {
        case TabType::Spells:
            show(*spellsPanel, EquipSlotType::Deck);
            break;
        case TabType::Staff:
            show(*staffPanel, EquipSlotType::Staff);
            break;
        case TabType::Hats:
            show(*hatsPanel, EquipSlotType::Hat);
            break;
        case TabType::Capes:
            show(*capesPanel, EquipSlotType::Cape);
            break;
    }
    Orvex::EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::DeckFormTabChangedEvent{tab});
}

void LobbyDeckForm::OnElementToggleChanged(const std::string& element) {
    CloseSelectedCard();
    spellsPanel->SetSelectedImpactonType(element);
    for (const auto& panel : {staffPanel, capesPanel, hatsPanel}) panel->SetSelectedImpactonType(element);
}

void LobbyDeckForm::ClearSelectedImpactonType() {
    OnElementToggleChanged("");
    for (const auto& [toggle, element] : elementToggles) toggle->SetIsOnQuietly(Engine::Trim(element).empty());
}

void LobbyDeckForm::SetActiveToggles(const std::set<std::string>& activeElements) {
    for (const auto& [toggle, element] : elementToggles) {
        if (!Engine::Trim(element).empty()) toggle->GetGameObject().SetActive(activeElements.contains(element));
    }
}

void LobbyDeckForm::CloseSelectedCard() {
    CloseForm<SelectedCardForm>(*Orvex::FormManagement::FormManager::Singleton());
}

}  // namespace UI::Forms
