#pragma once

#include <boost/describe/enum.hpp>

namespace Configs::Chests {

/// Kinds of random rewards. "Opened" are cards that the player has found, "Closed" those still to be found.
enum class ChestItemVariant {
    Invalid = 0,
    Soft = 1,
    Hard = 2,
    AnyCard = 3,
    AnyOpened = 4,
    AnyClosed = 5,
    AnySpell = 6,
    AnyStaff = 8,
    AnyCape = 9,
    AnyHat = 10,
    OpenedSpell = 11,
    OpenedStaff = 13,
    OpenedCape = 14,
    OpenedHat = 15,
    ClosedSpell = 16,
    ClosedStaff = 18,
    ClosedCape = 19,
    ClosedHat = 20,
    AnyEquip = 21,
    OpenedEquip = 22,
    ClosedEquip = 23,
    AnyHatOrCape = 24,
    OpenedHatOrCape = 25,
    ClosedHatOrCape = 26
};
BOOST_DESCRIBE_ENUM(
    ChestItemVariant, Invalid, Soft, Hard, AnyCard, AnyOpened, AnyClosed, AnySpell, AnyStaff, AnyCape, AnyHat,
    OpenedSpell, OpenedStaff, OpenedCape, OpenedHat, ClosedSpell, ClosedStaff, ClosedCape, ClosedHat, AnyEquip,
    OpenedEquip, ClosedEquip, AnyHatOrCape, OpenedHatOrCape, ClosedHatOrCape)

}  // namespace Configs::Chests
