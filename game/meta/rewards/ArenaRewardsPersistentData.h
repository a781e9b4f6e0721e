#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <map>
#include <set>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct ArenaProgressPersistentData {
    std::set<int> AppliedRewards;
};
BOOST_DESCRIBE_STRUCT(ArenaProgressPersistentData, (), (AppliedRewards))

/// The claimed milestones, by the arena's index in the library.
struct ArenaRewardsPersistentData : Orvex::PersistentData::IPersistentData {
    std::map<int, ArenaProgressPersistentData> Progress;
};
BOOST_DESCRIBE_STRUCT(ArenaRewardsPersistentData, (), (Progress))

class ArenaRewardsPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<ArenaRewardsPersistentData> {
public:
    bool IsAppliedReward(int arenaIndex, int rewardIndex);
    void SetAppliedReward(int arenaIndex, int rewardIndex);
};

}  // namespace Contexts::Kernel::Persistent
