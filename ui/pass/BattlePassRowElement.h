#pragma once

#include "engine/canvas/Button.h"
#include "game/features/pass/BattlePassConfig.h"
#include "game/features/pass/BattlePassPersistentData.h"
#include "ui/pass/BattlePassReward.h"

#include <vector>

namespace UI::BattlePass {

/// The rewards of one mark on one side: locked, out of reach, ready to be taken, or taken.
class BattlePassRewards final : public Engine::Component {
public:
    using Rewards = Configs::BattlePassConfig::Rewards;

    void Init(const Rewards& newRewards, bool isReached, bool isBought, bool isTaken, int markIndex);
    /// Whether the rewards can be taken now.
    bool RewardIsActive() const { return isActive && offerIsBought && !isCollected; }

private:
    void RefreshView();
    void Collect();

    Engine::Ref<Engine::GameObject> rewardIconParent;
    Engine::Ref<Engine::Button> getRewardButton;
    Engine::Ref<BattlePassIcons> icons;
    Engine::Ref<BattlePassRewardInfo> rewardInfo;
    bool isPaidReward = false;

    Rewards rewards;
    bool isActive = false;
    bool offerIsBought = false;
    bool isCollected = false;
    int index = 0;
    std::vector<Engine::Ref<BattlePassReward>> spawnedRewards;

    BOOST_DESCRIBE_CLASS(
        BattlePassRewards, (Engine::Component), (), (),
        (rewardIconParent, getRewardButton, icons, rewardInfo, isPaidReward))
};

/// One mark of the star pass, with its free and its paid rewards.
class BattlePassRowElement final : public Engine::Component {
public:
    void Init(
        const Configs::BattlePassConfig::MightProgressMark& mark, int mightCount,
        const Contexts::Kernel::Persistent::BattlePassPersistentData::BattlePassData& data, int index);
    bool RewardIsActive() const { return freeRewards->RewardIsActive() || paidRewards->RewardIsActive(); }

private:
    Engine::Ref<BattlePassRewards> freeRewards;
    Engine::Ref<BattlePassRewards> paidRewards;

    BOOST_DESCRIBE_CLASS(BattlePassRowElement, (Engine::Component), (), (), (freeRewards, paidRewards))
};

}  // namespace UI::BattlePass
