#include "game/features/pass/BattlePassConfig.h"

#include "framework/assets/DataLoader.h"

namespace Configs {

BattlePassConfig::Rewards BattlePassConfig::BattlePass::TotalProgressPaidRewards() const {
    Rewards all;
    for (const auto& mark : MightProgressMarks) {
        all.insert(all.end(), mark.PaidRewards.begin(), mark.PaidRewards.end());
    }
    return all;
}

}  // namespace Configs

namespace DataProviders {

Engine::Task<> BattlePassDataProvider::InitializeAsync() {
    config = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::BattlePassConfig>(
        "BattlePass/BattlePassConfig");
}

}  // namespace DataProviders
