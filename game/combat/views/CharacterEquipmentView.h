#pragma once

#include "engine/scene/GameObject.h"
#include "framework/wallet/ValuableId.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// A hat, a cape or a part of a staff that a figure can wear. It is a child of the figure's plain piece of that kind
/// and replaces it when worn.
class CharacterEquipmentSlot final : public Engine::Component {
public:
    /// The id of its card.
    const std::string& EquipId() const { return cardId.Id(); }

private:
    Orvex::Wallet::ValuableId cardId;

    BOOST_DESCRIBE_CLASS(CharacterEquipmentSlot, (Engine::Component), (), (), (cardId))
};

/// Shows a player's equipment on a figure. Derived classes know whose.
class CharacterEquipmentView : public Engine::Component {
protected:
    /// Finds all pieces of equipment. Overrides must call it first.
    void OnCreated() override;

    virtual void SetCurrentVisibleSlots() = 0;
    virtual bool isStaffEquipped() const = 0;
    /// Shows the given pieces, and the plain ones where none is worn.
    void SetVisibleSlots(const std::vector<std::string>& ids);

private:
    Engine::OptionalRef<CharacterEquipmentSlot> defaultStaffSlot;  // shown when no staff is worn

    std::vector<Engine::Ref<CharacterEquipmentSlot>> localEquipmentSlots;

    BOOST_DESCRIBE_CLASS(CharacterEquipmentView, (Engine::Component), (), (), (defaultStaffSlot))
};

}  // namespace Contexts::Game
