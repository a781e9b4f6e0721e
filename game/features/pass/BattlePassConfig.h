#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"
#include "services/purchasing/StoreIapId.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// A road along the player's might: every mark rewards everybody, and once more whoever has bought the pass.
class BattlePassConfig final : public Engine::Asset {
public:
    using Rewards = std::vector<Engine::Ref<const ArenaProgressRewardConfig>>;

    struct MightRange {
        int MinValue = 0;
        int MaxValue = 0;
    };
    struct MightProgressMark {
        int Value = 0;  // the might, in percent, at which it is reached
        Rewards PaidRewards;
        Rewards FreeRewards;
    };
    struct BattlePass {
        MightRange CupsRange;
        Rewards PrimaryPaidRewards;  // at once when the pass is bought
        std::vector<MightProgressMark> MightProgressMarks;

        /// Of all marks, in their order.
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
