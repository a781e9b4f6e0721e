#pragma once

#include <boost/describe/enum.hpp>

namespace Configs::Equipment {

/// The kind of a card, and the slot in which a hero wears it.
enum class EquipSlotType {
    Invalid = 0,
    Hat = 1,
    Cape = 2,
    Staff = 3,
    Deck = 4,  ///< a spell
};
BOOST_DESCRIBE_ENUM(EquipSlotType, Invalid, Hat, Cape, Staff, Deck)

}  // namespace Configs::Equipment
