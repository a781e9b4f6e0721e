#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/EquipSlotType.h"
#include "ui/deck/UICardIcon.h"

#include <string>
#include <vector>

namespace UI {

/// The slot for one kind of equipment.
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

/// What the player's hero wears. A tap opens the card's window.
class UIEquipSlotsPanel final : public Engine::Component {
public:
    using EquipSlotType = Configs::Equipment::EquipSlotType;

    void SetCardToSlot(EquipSlotType slotType, const std::string& cardId);
    /// Returns the first slot of that type, or null.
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
