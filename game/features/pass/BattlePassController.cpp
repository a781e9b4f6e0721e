#include "game/features/pass/BattlePassController.h"

#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/battle/events/MetaEvents.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Consts.h"
#include "game/shared/Sounds.h"
#include "services/purchasing/PurchasingService.h"

namespace Contexts::Kernel::Controllers {

using Configs::Features::FeatureId;
using Orvex::EventRouting::EventRouter;
using Orvex::MelodaneSystem::Melodane;
using Orvex::Purchasing::PurchaseSuccessEvent;
using Orvex::Purchasing::PurchasingService;

Engine::Task<> BattlePassController::InitializeAsync() {
    cardsController = ::Controllers::Get<CardsController>();
    dataProvider = DataProviders::Get<DataProviders::BattlePassDataProvider>();
    rewardsController = ::Controllers::Get<RewardsController>();
    analyticsController = ::Controllers::Get<AnalyticsController>();
    featuresController = ::Controllers::Get<FeaturesController>();
    auto& router = *EventRouter::Singleton();
    router.Subscribe<PurchaseSuccessEvent>(this, &BattlePassController::OnPurchaseSuccess, disposables);
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(
        this,
        [this](const CommonEvents::FeatureStatusChangedEvent& event) {
            if (event.Id != FeatureId::MightBattlePass || !event.IsEnabled) return;
            analyticsController->TrackLiveOpsStart(Consts::Param::BattlePass);
        },
        disposables);
    co_await Orvex::PersistentData::LoadOrResetAsync(persistentData);
    AddMissingMarks();
}

/// Adds the marks that a new, outdated or damaged record lacks, as not collected.
void BattlePassController::AddMissingMarks() {
    auto& record = persistentData->Data();
    const auto& passes = dataProvider->GetData().BattlePasses;
    bool isComplete = record.HasState;
    const auto addIfMissing = [&](Engine::OrderedMap<int, bool>& collected, int mark) {
        if (collected.TryGet(mark)) return;
        collected[mark] = isComplete = false;
    };
    if (record.BattlePassesData.size() < passes.size()) record.BattlePassesData.resize(passes.size());
    for (std::size_t pass = 0; pass < passes.size(); ++pass) {
        for (int mark = 0; mark < static_cast<int>(passes[pass].MightProgressMarks.size()); ++mark) {
            addIfMissing(record.BattlePassesData[pass].PaidRewardsIsCollected, mark);
            addIfMissing(record.BattlePassesData[pass].FreeRewardsIsCollected, mark);
        }
    }
    if (record.CurrentBattlePassIndex < 0 || record.CurrentBattlePassIndex >= static_cast<int>(passes.size())) {
        record.CurrentBattlePassIndex = 0;
        isComplete = false;
    }
    if (isComplete) return;
    record.HasState = true;
    persistentData->Save();
}

int BattlePassController::MightCount() const { return cardsController->GetMightPercentValue(); }

bool BattlePassController::BattlePassIsActive() const {
    return featuresController->IsEnabledFeature(FeatureId::MightBattlePass);
}

void BattlePassController::SetLastMightCount(int value) {
    persistentData->Data().LastMightCount = value;
    persistentData->Save();
}

const BattlePassController::BattlePass& BattlePassController::CurrentBattlePass() const {
    const auto index = static_cast<std::size_t>(persistentData->Data().CurrentBattlePassIndex);
    return dataProvider->GetData().BattlePasses.at(index);
}

BattlePassController::BattlePassData& BattlePassController::CurrentData() const {
    auto& record = persistentData->Data();
    return record.BattlePassesData.at(static_cast<std::size_t>(record.CurrentBattlePassIndex));
}

bool BattlePassController::RewardsIsReady(int& count) const {
    count = 0;
    if (!BattlePassIsActive()) return false;
    const auto& marks = CurrentBattlePass().MightProgressMarks;
    const auto& data = CurrentData();
    const int might = MightCount();
    const auto isUncollected = [](const Engine::OrderedMap<int, bool>& collected, int mark) {
        const auto* isCollected = collected.TryGet(mark);
        return isCollected && !*isCollected;
    };
    for (int i = 0; i < static_cast<int>(marks.size()); ++i) {
        const auto& mark = marks[static_cast<std::size_t>(i)];
        if (mark.Value > might) continue;
        if (isUncollected(data.FreeRewardsIsCollected, i)) count += static_cast<int>(mark.FreeRewards.size());
        if (data.OfferIsBought && isUncollected(data.PaidRewardsIsCollected, i)) ++count;
    }
    return count > 0;
}

void BattlePassController::CollectFreeReward(int markIndex) {
    Collect(
        markIndex, &BattlePassData::FreeRewardsIsCollected,
        CurrentBattlePass().MightProgressMarks.at(static_cast<std::size_t>(markIndex)).FreeRewards,
        Consts::Source::BattlePassFree);
}

void BattlePassController::CollectPaidReward(int markIndex) {
    Collect(
        markIndex, &BattlePassData::PaidRewardsIsCollected,
        CurrentBattlePass().MightProgressMarks.at(static_cast<std::size_t>(markIndex)).PaidRewards,
        Consts::Source::BattlePassPaid);
}

void BattlePassController::Collect(
    int markIndex, CollectedField field, const Configs::BattlePassConfig::Rewards& rewards,
    std::string_view subsource) {
    (CurrentData().*field)[markIndex] = true;
    persistentData->Save();
    EventRouter::Singleton()->PublishNoThrow(Game::GameEvents::BattlePassRewardCollect());
    rewardsController->ApplyRewardsAsync(rewards, std::string(Consts::Source::BattlePass), std::string(subsource))
        .Forget();
    Melodane::Singleton()->Play(Sounds::WalletTake);
}

const Orvex::Purchasing::ProductConfig* BattlePassController::ProductConfig() const {
    return PurchasingService::Singleton()->GetProductConfig(dataProvider->GetData().StoreIapId);
}

void BattlePassController::BuyBattlePass() {
    const auto& config = dataProvider->GetData();
    PurchasingService::Singleton()->PurchaseProduct(
        config.StoreIapId, config.ProductId, std::string(Consts::ProductType::BattlePass),
        std::string(Consts::Source::BattlePass), config.ProductId);
}

void BattlePassController::OnPurchaseSuccess(const PurchaseSuccessEvent& event) {
    if (event.ProductType != Consts::ProductType::BattlePass) return;
    CurrentData().OfferIsBought = true;
    persistentData->Save();
    EventRouter::Singleton()->PublishNoThrow(Game::GameEvents::BattlePassOfferRewardCollect());
    Melodane::Singleton()->Play(Sounds::LevelUp);
    rewardsController
        ->ApplyRewardsAsync(
            CurrentBattlePass().PrimaryPaidRewards, std::string(Consts::Source::BattlePass),
            std::string(Consts::Source::BattlePassOffer))
        .Forget();
    SucessOfferBought.CallAll();
}

void BattlePassController::OnShowOfferWindow() {
    auto& record = persistentData->Data();
    if (record.AlreadyShowOfferWindow) return;
    analyticsController->TrackEvent(Consts::Event::FirstShownBattlePassOffer);
    record.AlreadyShowOfferWindow = true;
    persistentData->Save();
}

}  // namespace Contexts::Kernel::Controllers
