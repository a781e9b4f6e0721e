#pragma once

#include "engine/canvas/ScrollView.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "game/combat/configs/EquipSlotType.h"
#include "ui/deck/UICardInfo.h"

#include <set>
#include <string>
#include <vector>

namespace UI {

/// A list of cards: the found ones, best first, then the others. A tap opens a card's popup, or its window if the card
/// is locked.
class ASelectCardsPanel : public Engine::Component {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;

    /// Creates the cards on the first call and sorts them on every call.
    void Init(EquipSlotType slotType);
    /// The colours of all cards in the list, visible or not.
    std::set<std::string> GetPresentingElements() const;
    /// Shows only the cards of this colour. Empty for all.
    void SetSelectedImpactonType(const std::string& impactionType);

protected:
    virtual std::vector<std::string> GetCardIds(EquipSlotType slotType) const = 0;

    void OnEnabled() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void DisablePlaceholders();
    void CreateCard(const std::string& cardId);
    void SortCards();
    Engine::GameObject& FindParent(const std::string& cardId) const;
    void Arrange();
    void OnClickCard(UICardInfo& card);
    Engine::Task<> ScrollToStart();

    Engine::Ref<UICardInfo> cardTemplate;
    Engine::Ref<Engine::RectTransform> root;
    Engine::Ref<Engine::RectTransform> unfoundRoot;
    Engine::Ref<Engine::GameObject> unfoundHeader;
    Engine::Ref<Engine::ScrollView> scrollRect;
    Engine::Ref<Engine::RectTransform> scrollContent;
    float initialScrollPos = 0;  // 0 keeps the position set in the file

    std::vector<Engine::Ref<UICardInfo>> cards;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        ASelectCardsPanel, (Engine::Component), (), (),
        (cardTemplate, root, unfoundRoot, unfoundHeader, scrollRect, scrollContent, initialScrollPos))
};

/// Lists all spells.
class UISelectAbilitiesPanel final : public ASelectCardsPanel {
    std::vector<std::string> GetCardIds(EquipSlotType slotType) const override;

    BOOST_DESCRIBE_CLASS(UISelectAbilitiesPanel, (ASelectCardsPanel), (), (), ())
};

/// Lists all equipment for one slot.
class UISelectEquipmentPanel final : public ASelectCardsPanel {
    std::vector<std::string> GetCardIds(EquipSlotType slotType) const override;

    BOOST_DESCRIBE_CLASS(UISelectEquipmentPanel, (ASelectCardsPanel), (), (), ())
};

}  // namespace UI
