#pragma once

#include "framework/wallet/ValuableConfig.h"
#include "game/combat/configs/EquipSlotType.h"

#include <optional>
#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Configs::Cards {

using Equipment::EquipSlotType;

enum class CardRarity { Invalid = 0, Common = 1, Epic = 2, Legendary = 3 };
BOOST_DESCRIBE_ENUM(CardRarity, Invalid, Common, Epic, Legendary)

/// A collectible card. The wallet counts its fragments under its id, which is also the id of the spell or item that it
/// unlocks.
class ACardConfig : public Orvex::Wallet::ValuableConfig {
public:
    const std::string& Id() const { return ValuableId().Id(); }
    virtual EquipSlotType SlotType() const = 0;
    CardRarity Rarity() const { return rarity; }
    /// The grade at which every player owns the card from the start.
    std::optional<int> StartGrade() const { return startGrade; }
    /// Whether random rewards can contain the card.
    bool CanBeFound() const { return canBeFound; }
    /// The first arena in which random rewards can contain the card for players who haven't found it.
    std::optional<int> RequiredArena() const { return requiredArena; }
    /// The card's colours, as the ids of their chips.
    const std::vector<std::string>& Elements() const { return elements; }

private:
    CardRarity rarity = CardRarity::Common;
    std::optional<int> startGrade;
    bool canBeFound = true;
    std::optional<int> requiredArena;
    std::vector<std::string> elements;

    BOOST_DESCRIBE_CLASS(
        ACardConfig, (Orvex::Wallet::ValuableConfig), (), (), (rarity, startGrade, canBeFound, requiredArena, elements))
};

class DeckCardConfig final : public ACardConfig {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Deck; }

    BOOST_DESCRIBE_CLASS(DeckCardConfig, (ACardConfig), (), (), ())
};

class HatCardConfig final : public ACardConfig {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Hat; }

    BOOST_DESCRIBE_CLASS(HatCardConfig, (ACardConfig), (), (), ())
};

class CapeCardConfig final : public ACardConfig {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Cape; }

    BOOST_DESCRIBE_CLASS(CapeCardConfig, (ACardConfig), (), (), ())
};

class StaffCardConfig final : public ACardConfig {
public:
    EquipSlotType SlotType() const override { return EquipSlotType::Staff; }

    BOOST_DESCRIBE_CLASS(StaffCardConfig, (ACardConfig), (), (), ())
};

/// One grade of all cards of a slot and rarity: its price and its bonus.
class CardGradeConfig final : public Engine::Asset {
public:
    EquipSlotType EquipSlot() const { return equipSlot; }
    CardRarity Rarity() const { return rarity; }
    int FragmentsRequired() const { return fragmentsRequired; }
    int SoftPrice() const { return softPrice; }
    bool IsFree() const { return softPrice == 0; }
    /// Added to the player's might while a card is at this grade.
    float MightBonus() const { return mightBonus; }

private:
    EquipSlotType equipSlot = EquipSlotType::Invalid;
    CardRarity rarity = CardRarity::Common;
    int fragmentsRequired = 1;
    int softPrice = 10;
    float mightBonus = 0.1f;

    BOOST_DESCRIBE_CLASS(
        CardGradeConfig, (Engine::Asset), (), (), (equipSlot, rarity, fragmentsRequired, softPrice, mightBonus))
};

}  // namespace Configs::Cards
