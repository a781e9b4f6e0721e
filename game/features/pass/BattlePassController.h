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

/// The star pass. Its road is the player's might itself; here stands what was taken along it, and whether the paid side
/// is open.
class BattlePassController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using BattlePass = Configs::BattlePassConfig::BattlePass;
    using BattlePassData = Persistent::BattlePassPersistentData::BattlePassData;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    /// In percent, as marks have it.
    int MightCount() const;
    bool BattlePassIsActive() const;
    int LastMightCount() const { return persistentData->Data().LastMightCount; }
    void SetLastMightCount(int value);

    const BattlePass& CurrentBattlePass() const;
    const BattlePassData& GetCurrentBattlePassData() const { return Current(); }
    /// Whether there is something to take, and how much.
    bool RewardsIsReady(int& count) const;
    // Only for a mark that is reached and not emptied yet; the paid side only for who has the pass.
    void CollectFreeReward(int markIndex);
    void CollectPaidReward(int markIndex);

    /// Null when the store's products don't have it.
    const Orvex::Purchasing::ProductConfig* ProductConfig() const;
    void BuyBattlePass();
    /// The player has seen what it would bring.
    void OnShowOfferWindow();
    Engine::Signal<> SucessOfferBought;

private:
    using Collected = Engine::OrderedMap<int, bool> BattlePassData::*;

    void CompleteRecord();
    BattlePassData& Current() const;
    void OnPurchaseSuccess(const Orvex::Purchasing::PurchaseSuccessEvent& event);
    void Collect(
        int markIndex, Collected collected, const Configs::BattlePassConfig::Rewards& rewards,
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
