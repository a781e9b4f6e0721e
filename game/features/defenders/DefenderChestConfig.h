#pragma once

#include "engine/objects/Ref.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Configs {

/// A small chest, which opens once the player has enough keys.
struct SmallChest {
    int ReqKeys = 0;
    std::vector<Engine::Ref<const ArenaProgressRewardConfig>> rewards;
};
BOOST_DESCRIBE_STRUCT(SmallChest, (), (ReqKeys, rewards))

struct ArenaTipsInfo {
    /// How the chest fills in one arena. `TotalCoin` is its capacity.
    struct ArenaChestSettings {
        int TotalCoin = 0;
        std::vector<SmallChest> SmallChestsInfo;  // in ascending order of keys
        int TimeStepSec = 10;
        int ValyeByTimeStep = 10;  // coins per step
    };
    std::vector<ArenaChestSettings> tipsByArenaIndex;

    /// Arenas beyond the list use its last entry.
    const ArenaChestSettings& GetInfo(int curArena) const;
};
BOOST_DESCRIBE_STRUCT(ArenaTipsInfo::ArenaChestSettings, (), (TotalCoin, SmallChestsInfo, TimeStepSec, ValyeByTimeStep))
BOOST_DESCRIBE_STRUCT(ArenaTipsInfo, (), (tipsByArenaIndex))

struct ShowCoinditionInfo {
    int CooldownMinutes = 3;  // from the end of one event to the next
};
BOOST_DESCRIBE_STRUCT(ShowCoinditionInfo, (), (CooldownMinutes))

struct ChestInfo {
    /// How the player pays to double the coins.
    enum class X2Type { HARD = 0, ADS = 1, DISABLED = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(X2Type, HARD, ADS, DISABLED)

    int DurationIntervalMin = 0;  // of one event
    int BaseKeysCount = 0;        // in a full chest
    X2Type x2Type = X2Type::HARD;
    int HardX2Price = 0;
    Configs::ShowCoinditionInfo ShowCoinditionInfo;
    Configs::ArenaTipsInfo ArenaTipsInfo;
};
BOOST_DESCRIBE_STRUCT(
    ChestInfo, (), (DurationIntervalMin, BaseKeysCount, x2Type, HardX2Price, ShowCoinditionInfo, ArenaTipsInfo))

class DefenderChestConfig final : public Engine::Asset {
public:
    const Configs::ChestInfo& ChestInfo() const { return chestInfo; }
    std::string FindProblem() const;

private:
    Configs::ChestInfo chestInfo;

    BOOST_DESCRIBE_CLASS(DefenderChestConfig, (Engine::Asset), (), (), (chestInfo))
};

}  // namespace Configs
