#pragma once

#include <boost/describe.hpp>

namespace Configs::Features {

/// Parts of the game that unlock as the player progresses.
enum class FeatureId {
    Invalid = 0,
    Bank = 1,
    Quests = 2,
    QuestChest = 3,
    TreasureRace = 4,
    MightBattlePass = 5,
    Portals = 6,
    DefenderChest = 7,
};
BOOST_DESCRIBE_ENUM(FeatureId, Invalid, Bank, Quests, QuestChest, TreasureRace, MightBattlePass, Portals, DefenderChest)

/// Saved by number. A feature is available if it is `Enabled` or `ForceEnabled`.
enum class FeatureStatus { Pending = 0, Enabled = 1, ForceEnabled = 2, ForceDisabled = 3 };
BOOST_DESCRIBE_ENUM(FeatureStatus, Pending, Enabled, ForceEnabled, ForceDisabled)

}  // namespace Configs::Features
