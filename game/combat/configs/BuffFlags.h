#pragma once

#include <boost/describe/enum.hpp>

namespace Configs::Abilities {

/// Traits of buffs. Flags without a comment only mark a buff, for impactions that look for them.
enum class BuffFlags {
    None = 0,
    Buff = 1 << 0,    ///< helps its owner
    Debuff = 1 << 1,  ///< harms its owner
    // Who gets the buff when the ability is cast; with both flags, each player gets one.
    AppliesToCaster = 1 << 2,
    AppliesToTarget = 1 << 3,
    AllowMultiple = 1 << 4,  ///< a second cast adds another buff instead of replacing the first
    DotRed = 1 << 5,
    Fury = 1 << 6,
    Curse = 1 << 7,
    DotPurple = 1 << 8,
    Electricity = 1 << 9,
    Shield = 1 << 10,  ///< removed with its owner's last shield point
    Armor = 1 << 11,
    DamageOverTime = 1 << 12,
    ManualStepsDec = 1 << 13,  ///< its duration counts the hits that it has reflected, not turns
    TotemSummon = 1 << 14,
    ColoredShield = 1 << 15,  ///< removed with the last point of its owner's coloured shield
    DotBlue = 1 << 16,
    DotGreen = 1 << 17,
    DotYellow = 1 << 18,
    // Blocks new buffs on its owner, depending on who casts them.
    BlockBuffsCastedByOpponent = 1 << 19,
    BlockBuffsCastedBySelf = 1 << 20,
};
BOOST_DESCRIBE_ENUM(
    BuffFlags, None, Buff, Debuff, AppliesToCaster, AppliesToTarget, AllowMultiple, DotRed, Fury, Curse, DotPurple,
    Electricity, Shield, Armor, DamageOverTime, ManualStepsDec, TotemSummon, ColoredShield, DotBlue, DotGreen,
    DotYellow, BlockBuffsCastedByOpponent, BlockBuffsCastedBySelf)

constexpr BuffFlags operator|(BuffFlags a, BuffFlags b) {
    return static_cast<BuffFlags>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr BuffFlags operator&(BuffFlags a, BuffFlags b) {
    return static_cast<BuffFlags>(static_cast<int>(a) & static_cast<int>(b));
}

inline constexpr auto GoodForCaster = BuffFlags::Buff | BuffFlags::AppliesToCaster;
inline constexpr auto BadForTarget = BuffFlags::Debuff | BuffFlags::AppliesToTarget;

}  // namespace Configs::Abilities
