#pragma once

#include "engine/values/DateTime.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/meta/rewards/ChestContentConfig.h"

#include <optional>
#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

enum class ChestStatus {
    None = 0,      ///< there is no chest
    Deffered = 1,  ///< waits for the player to start its timer
    Opening = 2,
    Ready = 3,
    Excess = 4  ///< was won while every slot was taken
};
BOOST_DESCRIBE_ENUM(ChestStatus, None, Deffered, Opening, Ready, Excess)

/// A place in the row of chests. It is empty if `SkinId` is.
struct ChestData {
    std::string SkinId;
    std::optional<int> AranaIndex;
    ChestStatus Status = ChestStatus::None;
    Engine::DateTime ReadyTime;
    Engine::TimeSpan Duration;
    Configs::Chests::ChestRewards Rewards;
};
BOOST_DESCRIBE_STRUCT(ChestData, (), (SkinId, AranaIndex, Status, ReadyTime, Duration, Rewards))

struct ChestsPersistentData : Orvex::PersistentData::IPersistentData {
    /// The first `SlotsCount` entries are the slots; those after them are excess chests.
    std::vector<ChestData> Chests;
    int SlotsCount = -1;
};
BOOST_DESCRIBE_STRUCT(ChestsPersistentData, (), (Chests, SlotsCount))

class ChestsPersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<ChestsPersistentData> {
public:
    /// Callers that change a chest have to call `Save`.
    std::vector<ChestData>& Chests() { return Data().Chests; }
    int SlotsCount() { return Data().SlotsCount; }
    void SetSlotsCount(int value);
};

}  // namespace Contexts::Kernel::Persistent
