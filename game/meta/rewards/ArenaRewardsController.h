#pragma once

#include "game/app/IController.h"
#include "game/meta/rewards/ArenaRewardsPersistentData.h"

namespace Configs {
class ArenaConfig;
class ArenaProgressRewardConfig;
class ArenasLibrary;
}  // namespace Configs

namespace Contexts::Kernel::Controllers {

class ArenasController;
class RewardsController;

enum class RewardStatus { NotAvailable = 0, Available = 1, Applied = 2 };

/// The milestones along each arena's road of cups. A milestone is reached for good once the player has had enough cups,
/// and can be claimed once. Milestones are identified by their index on the road.
class ArenaRewardsController final : public Engine::Object, public ::Controllers::IController {
public:
    Engine::Task<> InitializeAsync() override;

    /// How many milestones have been reached, claimed or not.
    int GetAvailableRewardsCount(const Configs::ArenaConfig& arena) const;
    RewardStatus GetRewardStatus(const Configs::ArenaConfig& arena, int rewardIndex) const;
    bool TryGetReward(
        const Configs::ArenaConfig& arena, int rewardIndex,
        Engine::Ref<const Configs::ArenaProgressRewardConfig>& reward) const;
    /// Claims the reward. Returns false if it isn't available.
    bool TryApplyReward(const Configs::ArenaConfig& arena, int rewardIndex);
    /// How many rewards are ready to be claimed in all arenas.
    int GetReadyRewardsCount() const;

private:
    Engine::Ref<const Configs::ArenasLibrary> arenasLibrary;
    Engine::Ref<Persistent::ArenaRewardsPersistentDataProvider> persistentData;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<RewardsController> rewardsController;
};

}  // namespace Contexts::Kernel::Controllers
