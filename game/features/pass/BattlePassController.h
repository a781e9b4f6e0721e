#pragma once

#include "engine/objects/Signal.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/features/pass/BattlePassConfig.h"
#include "game/features/pass/BattlePassPersistentData.h"

#include <string_view>

namespace Orvex::Purchasing {
class ProductConfig;
struct PurchaseSuccessEvent;
}  // namespace Orvex::Purchasing

namespace Contexts::Kernel::Controllers {

class AnalyticsController;
class CardsController;
class FeaturesController;
class RewardsController;

/// The star pass along the player's might: which rewards were collected, and whether the paid ones are unlocked.
class BattlePassController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using BattlePass = Configs::BattlePassConfig::BattlePass;
    using BattlePassData = Persistent::BattlePassPersistentData::BattlePassData;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    /// In percent, like the values of the marks.
    int MightCount() const;
    bool BattlePassIsActive() const;
    int LastMightCount() const { return persistentData->Data().LastMightCount; }
    void SetLastMightCount(int value);

    const BattlePass& CurrentBattlePass() const;
    const BattlePassData& GetCurrentBattlePassData() const { return CurrentData(); }
    /// Whether there are rewards to collect; sets `count` to their number.
    bool RewardsIsReady(int& count) const;
    // The mark must have been reached and not collected yet. Paid rewards also require the pass.
    void CollectFreeReward(int markIndex);
    void CollectPaidReward(int markIndex);

    /// Null if the store doesn't have the product.
    const Orvex::Purchasing::ProductConfig* ProductConfig() const;
    void BuyBattlePass();
    /// Records that the player has seen the offer to buy the pass.
    void OnShowOfferWindow();
    Engine::Signal<> SucessOfferBought;

private:
    using CollectedField = Engine::OrderedMap<int, bool> BattlePassData::*;

    void AddMissingMarks();
    BattlePassData& CurrentData() const;
    void OnPurchaseSuccess(const Orvex::Purchasing::PurchaseSuccessEvent& event);
    void Collect(
        int markIndex, CollectedField field, const Configs::BattlePassConfig::Rewards& rewards,
        std::string_view subsource);

    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<FeaturesController> featuresController;
    Engine::Ref<AnalyticsController> analyticsController;
    Engine::Ref<CardsController> cardsController;
    Engine::Ref<DataProviders::BattlePassDataProvider> dataProvider;
    Engine::Ref<Persistent::BattlePassPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
