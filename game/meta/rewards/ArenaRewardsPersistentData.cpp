#include "game/meta/rewards/ArenaRewardsPersistentData.h"

namespace Contexts::Kernel::Persistent {

bool ArenaRewardsPersistentDataProvider::IsAppliedReward(int arenaIndex, int rewardIndex) {
    const auto arena = Data().Progress.find(arenaIndex);
    return arena != Data().Progress.end() && arena->second.AppliedRewards.contains(rewardIndex);
}

void ArenaRewardsPersistentDataProvider::SetAppliedReward(int arenaIndex, int rewardIndex) {
    Data().Progress[arenaIndex].AppliedRewards.insert(rewardIndex);
    Save();
}

}  // namespace Contexts::Kernel::Persistent
