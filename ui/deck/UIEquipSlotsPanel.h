#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/EquipSlotType.h"
#include "ui/deck/UICardIcon.h"

#include <string>
#include <vector>

namespace UI {

/// The place of something that the hero wears.
class UIEquipSlot final : public Engine::Component {
public:
    Configs::Equipment::EquipSlotType SlotType() const { return slotType; }
    UICardIcon& Card() const { return *card; }
    bool HideCardIfEmpty() const { return hideCardIfEmpty; }

private:
    Configs::Equipment::EquipSlotType slotType = Configs::Equipment::EquipSlotType::Invalid;
    Engine::Ref<UICardIcon> card;
    bool hideCardIfEmpty = false;

    BOOST_DESCRIBE_CLASS(UIEquipSlot, (Engine::Component), (), (), (slotType, card, hideCardIfEmpty))
};

/// What the player's hero wears. A tap leads to the card.
class UIEquipSlotsPanel final : public Engine::Component {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;

    void SetCardToSlot(EquipSlotType slotType, const std::string& cardId);
    /// The first one of that kind; null when there is none.
    UIEquipSlot* TryFindSlotByType(EquipSlotType slotType) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    using PlayerType = Contexts::Game::Controllers::PlayerType;

    PlayerType playerType = PlayerType::LocalPlayer;
    std::vector<Engine::Ref<UIEquipSlot>> slots;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIEquipSlotsPanel, (Engine::Component), (), (), (playerType, slots))
};

}  // namespace UI
