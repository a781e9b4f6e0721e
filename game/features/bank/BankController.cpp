/*
 * Keeps the time of each video's last use and derives from it and the game clock whether the video
 * is free, on cooldown or available. UseAds writes that time, and the queries only read it, so
 * they agree with each other. Changes in the wallet drive the rest: a full bag is exchanged for
 * its payouts, and a change of the refresh score redraws the daily offers. InitializeAsync must
 * have finished first, since it finds the other controllers and loads the saved times.
 */
#include "game/features/bank/BankController.h"

#include "engine/frame/Log.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/app/TimeController.h"
#include "game/features/bank/BankEvents.h"
#include "game/features/bank/DailyOffersController.h"
#include "game/shared/CommonEvents.h"
#include "services/bank/BankService.h"

#include <algorithm>

namespace Contexts::Kernel::Controllers {

using Configs::Bank::AdsPackOfferConfig;
using Configs::Wallet::Score;
using Engine::TimeSpan;
using Orvex::Bank::BankService;
using Orvex::EventRouting::EventRouter;
using Orvex::Wallet::ValuableChangedEvent;

namespace {

bool IsBankReady() {
    if (BankService::Singleton()->IsInitialized()) return true;
    Engine::Log::Warning("BankService is not initialized.");
    return false;
}

}  // namespace

Engine::Task<> BankController::InitializeAsync() {
    dailyOffersController = ::Controllers::Get<DailyOffersController>();
    timeController = ::Controllers::Get<TimeController>();
    featuresController = ::Controllers::Get<FeaturesController>();
    EventRouter::Singleton()->Subscribe<ValuableChangedEvent>(this, &BankController::OnValuableChanged, disposables);
    return Orvex::PersistentData::LoadOrResetAsync(persistentData);
}

bool BankController::IsEnabledFeature() const {
    return featuresController->IsEnabledFeature(Configs::Features::FeatureId::Bank);
}

const Engine::DateTime* BankController::FindLastUse(const std::string& placement) const {
    return persistentData->Data().AdsUsage.TryGet(placement);
}

bool BankController::WasUsedToday(const std::string& placement) const {
    const auto* lastUse = FindLastUse(placement);
    // Compares calendar days, not a span of 24 hours: a use at 23:50 no longer counts at 00:05.
    return lastUse && lastUse->Date() == timeController->GetDateTime().Date();
}

bool BankController::IsAdsFree(const std::string& placement) const {
    if (!IsBankReady()) return false;
    const auto video = BankService::Singleton()->FindOffer(placement).As<Orvex::Bank::BaseAdsOfferConfig>();
    // The cast gives null for an offer that is not a video. A use today ends the free one even if
    // the video was watched, as UseAds records both alike.
    return video && video->CanBeFree() && !WasUsedToday(placement);
}

bool BankController::IsAdsAvailable(const std::string& placement, int adsRestartTimeMinutes) const {
    // With a cooldown of 60 minutes, a video used at 23:30 is available at 00:10, because the day
    // has changed, although 20 minutes remain.
    return !WasUsedToday(placement) || GetAdsRemainingTime(placement, adsRestartTimeMinutes) <= TimeSpan();
}

TimeSpan BankController::GetAdsRemainingTime(const std::string& placement, int adsRestartTimeMinutes) const {
    const auto* lastUse = FindLastUse(placement);
    if (!lastUse || adsRestartTimeMinutes < 1) return {};
    // Not clamped: used at 10:00 with a cooldown of 30 minutes, it gives -15 minutes at 10:45.
    // IsAdsAvailable therefore tests for zero or less.
    return lastUse->AddMinutes(adsRestartTimeMinutes) - timeController->GetDateTime();
}

TimeSpan BankController::GetAdsWaitingTime(const std::string& placement, int adsRestartTimeMinutes) const {
    // At 22:30 this is 1:30, so a cooldown with three hours left is reported as 1:30.
    const auto untilMidnight = TimeSpan::FromDays(1) - timeController->GetDateTime().TimeOfDay();
    return std::min(GetAdsRemainingTime(placement, adsRestartTimeMinutes), untilMidnight);
}

void BankController::UseAds(const std::string& placement) {
    if (!IsBankReady()) return;
    // Must be read before the use is recorded, since afterwards WasUsedToday is true and the
    // answer would be false.
    const bool isFree = IsAdsFree(placement);
    // A use without a placement starts no cooldown, but is still announced.
    if (!placement.empty()) {
        persistentData->Data().AdsUsage[placement] = timeController->GetDateTime();
        persistentData->Save();
    }
    EventRouter::Singleton()->PublishNoThrow(CommonEvents::AdsUsedEvent{.IsFree = isFree, .Placement = placement});
}

Engine::Ref<AdsPackOfferConfig> BankController::GetAdsPackOfferConfig() const {
    if (!IsBankReady()) return {};
    const auto bags = BankService::Singleton()->GetOffers<AdsPackOfferConfig>();
    // If the shop has several such offers, the first one counts.
    if (!bags.empty()) return bags.front();
    Engine::Log::Error("Bank offset of type 'AdsPackOfferConfig' not found.");
    return {};
}

void BankController::OnValuableChanged(const ValuableChangedEvent& event) {
    if (event.ValuableId == Score::AdsBagWatch) EmptyFullBag(event.Count);
    // GenerateRandomOffers does not check the service itself, so the check is made here.
    if (event.ValuableId == Score::AdsRefresh && IsBankReady()) dailyOffersController->GenerateRandomOffers();
}

void BankController::EmptyFullBag(int watchedCount) {
    const auto bag = GetAdsPackOfferConfig();
    // BagCapacity is at least 1, so a count of 0 stops here, including when the reset below raises
    // another change event.
    if (!bag || watchedCount < bag->BagCapacity()) return;
    auto& wallet = *Orvex::Wallet::WalletManager::Singleton();
    // Sets the count to zero instead of subtracting the capacity: with a capacity of 3 and a count
    // of 5, nothing carries over. Doing so before paying keeps any AdsBagWatch that the payouts
    // themselves contain.
    Orvex::Wallet::SetCount(wallet, Score::AdsBagWatch, 0);
    const std::vector<Orvex::Wallet::Payout> payouts(bag->BagPayouts().begin(), bag->BagPayouts().end());
    Orvex::Wallet::AddPayouts(wallet, payouts);
    EventRouter::Singleton()->PublishNoThrow(LobbyEvents::AdsBagWatchRewardedEvent{payouts});
}

}  // namespace Contexts::Kernel::Controllers
