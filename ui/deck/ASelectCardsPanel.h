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

/// A list of cards: those that are found, best first, then those still to be found. A tap asks for a card's popup, or
/// for its window while it is locked.
class ASelectCardsPanel : public Engine::Component {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;

    /// Makes the cards at the first time; sorts them at every time.
    void Init(EquipSlotType slotType);
    /// The colours of all its cards, shown or not.
    std::set<std::string> GetPresentingElements() const;
    /// Shows the cards of this colour only, or all for an empty one.
    void SetSelectedImpactonType(const std::string& impactionType);

protected:
    virtual std::vector<std::string> GetCardIds(EquipSlotType slotType) const = 0;

    void OnEnabled() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void DisablePlaceholders();
    void CreateCard(const std::string& cardId);
    void SortCards();
    Engine::GameObject& ListOf(const std::string& cardId) const;
    void Arrange();
    void OnClickCard(UICardInfo& card);
    Engine::Task<> ScrollToStart();

    Engine::Ref<UICardInfo> cardTemplate;
    Engine::Ref<Engine::RectTransform> root;
    Engine::Ref<Engine::RectTransform> unfoundRoot;
    Engine::Ref<Engine::GameObject> unfoundHeader;
    Engine::Ref<Engine::ScrollView> scrollRect;
    Engine::Ref<Engine::RectTransform> scrollContent;
    float initialScrollPos = 0;  // 0: as the file says

    std::vector<Engine::Ref<UICardInfo>> cards;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        ASelectCardsPanel, (Engine::Component), (), (),
        (cardTemplate, root, unfoundRoot, unfoundHeader, scrollRect, scrollContent, initialScrollPos))
};

/// Every spell.
class UISelectAbilitiesPanel final : public ASelectCardsPanel {
    std::vector<std::string> GetCardIds(EquipSlotType slotType) const override;

    BOOST_DESCRIBE_CLASS(UISelectAbilitiesPanel, (ASelectCardsPanel), (), (), ())
};

/// All that can be worn in one place.
class UISelectEquipmentPanel final : public ASelectCardsPanel {
    std::vector<std::string> GetCardIds(EquipSlotType slotType) const override;

    BOOST_DESCRIBE_CLASS(UISelectEquipmentPanel, (ASelectCardsPanel), (), (), ())
};

}  // namespace UI
