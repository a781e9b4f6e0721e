#pragma once

#include <boost/describe/enum.hpp>

namespace Configs::Abilities {

/// Traits of buffs. Those without a word beside them only mark a buff for impactions that look for it.
enum class BuffFlags {
    None = 0,
    Buff = 1 << 0,    ///< does its owner good
    Debuff = 1 << 1,  ///< does its owner harm
    // Who gets it when the ability is cast; with both, each player gets one.
    AppliesToCaster = 1 << 2,
    AppliesToTarget = 1 << 3,
    AllowMultiple = 1 << 4,  ///< a second cast adds another one instead of replacing the first
    DotRed = 1 << 5,
    Fury = 1 << 6,
    Curse = 1 << 7,
    DotPurple = 1 << 8,
    Electricity = 1 << 9,
    Shield = 1 << 10,  ///< leaves with its owner's last shield point
    Armor = 1 << 11,
    DamageOverTime = 1 << 12,
    ManualStepsDec = 1 << 13,  ///< its duration counts the blows that it has answered, not turns
    TotemSummon = 1 << 14,
    ColoredShield = 1 << 15,  ///< leaves with its owner's last point of the coloured shield
    DotBlue = 1 << 16,
    DotGreen = 1 << 17,
    DotYellow = 1 << 18,
    // While its owner carries it, new buffs are refused that come from there.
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
