#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/WalletEvents.h"
#include "game/app/IController.h"
#include "game/features/bank/BankOfferConfigs.h"
#include "game/features/bank/BankPersistentData.h"

#include <string>

namespace Contexts::Kernel::Controllers {

class DailyOffersController;
class FeaturesController;
class TimeController;

/// The shop's rewarded videos: which are free today, which are on cooldown, and the bag that they fill. A video is
/// identified by its placement, the name of its offer. Days change at midnight UTC.
class BankController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    bool IsEnabledFeature() const;

    /// Whether the reward is available without watching the video; some are, once a day.
    bool IsAdsFree(const std::string& placement) const;
    /// Whether the video is off cooldown. The cooldown also ends with the day.
    bool IsAdsAvailable(const std::string& placement, int adsRestartTimeMinutes) const;
    /// The rest of the cooldown, even if the day ends earlier.
    Engine::TimeSpan GetAdsRemainingTime(const std::string& placement, int adsRestartTimeMinutes) const;
    /// Time until the video is available again: the end of the cooldown or midnight, whichever is sooner.
    Engine::TimeSpan GetAdsWaitingTime(const std::string& placement, int adsRestartTimeMinutes) const;
    /// Records that the reward was taken, whether for watching or for free.
    void UseAds(const std::string& placement);

    /// Null if the shop has no such offer.
    Engine::Ref<Configs::Bank::AdsPackOfferConfig> GetAdsPackOfferConfig() const;

private:
    /// Null if it was never used.
    const Engine::DateTime* FindLastUse(const std::string& placement) const;
    bool WasUsedToday(const std::string& placement) const;
    void OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event);
    void EmptyFullBag(int watchedCount);

    Engine::Ref<DailyOffersController> dailyOffersController;
    Engine::Ref<TimeController> timeController;
    Engine::Ref<FeaturesController> featuresController;
    Engine::Ref<Persistent::BankPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
