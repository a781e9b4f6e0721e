#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"
#include "services/purchasing/StoreIapId.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// Rewards along the player's might. Each mark has free rewards, and paid ones for players who have the pass.
class BattlePassConfig final : public Engine::Asset {
public:
    using Rewards = std::vector<Engine::Ref<const ArenaProgressRewardConfig>>;

    struct MightRange {
        int MinValue = 0;
        int MaxValue = 0;
    };
    struct MightProgressMark {
        int Value = 0;  // the might at which the mark is reached, in percent
        Rewards PaidRewards;
        Rewards FreeRewards;
    };
    struct BattlePass {
        MightRange CupsRange;
        Rewards PrimaryPaidRewards;  // granted when the pass is bought
        std::vector<MightProgressMark> MightProgressMarks;

        /// The paid rewards of all marks, in order.
        Rewards TotalProgressPaidRewards() const;
    };

    Orvex::Purchasing::StoreIapId StoreIapId;
    std::string ProductId;
    std::vector<BattlePass> BattlePasses;

    BOOST_DESCRIBE_CLASS(BattlePassConfig, (Engine::Asset), (StoreIapId, ProductId, BattlePasses), (), ())
};
BOOST_DESCRIBE_STRUCT(BattlePassConfig::MightRange, (), (MinValue, MaxValue))
BOOST_DESCRIBE_STRUCT(BattlePassConfig::MightProgressMark, (), (Value, PaidRewards, FreeRewards))
BOOST_DESCRIBE_STRUCT(BattlePassConfig::BattlePass, (), (CupsRange, PrimaryPaidRewards, MightProgressMarks))

}  // namespace Configs

namespace DataProviders {

class BattlePassDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    const Configs::BattlePassConfig& GetData() const { return *config; }

private:
    Engine::Ref<const Configs::BattlePassConfig> config;
};

}  // namespace DataProviders
