#pragma once

#include "game/shared/AttributeTexts.h"

#include <boost/describe/enum.hpp>

namespace Configs::Abilities {

/// The numbers of an ability that can be shown in texts, as arguments of the same name: "Hits for {Value}."
enum class AbilityAttr {
    None = 0,
    Value = 1,     ///< the main amount: damage, heal, shield
    Impact = 2,    ///< a secondary number: a factor, a chance, a number of steps
    Duration = 3,  ///< turns that a buff lasts
    Repeats = 4,
    CritMul = 5,
    HitChanceStart = 6,
    HitChanceChange = 7,
};
BOOST_DESCRIBE_ENUM(AbilityAttr, None, Value, Impact, Duration, Repeats, CritMul, HitChanceStart, HitChanceChange)

}  // namespace Configs::Abilities
