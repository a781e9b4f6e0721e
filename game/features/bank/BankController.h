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

/// The shop's videos: which are free today, which rest, and the bag that they fill. A video is known by its offer's
/// name, the placement. Days change at midnight of universal time.
class BankController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    bool IsEnabledFeature() const;

    /// Whether it can be had without watching: for some, once a day.
    bool IsAdsFree(const std::string& placement) const;
    /// Whether it has rested enough. Another day wakes it, too.
    bool IsAdsAvailable(const std::string& placement, int adsRestartTimeMinutes) const;
    /// Until it has rested, whatever day that will be.
    Engine::TimeSpan GetAdsRemainingTime(const std::string& placement, int adsRestartTimeMinutes) const;
    /// Until it can be had again: after its rest, or at midnight.
    Engine::TimeSpan GetAdsWaitingTime(const std::string& placement, int adsRestartTimeMinutes) const;
    /// It was watched, or taken for nothing.
    void UseAds(const std::string& placement);

    /// Empty when the shop has none.
    Engine::Ref<Configs::Bank::AdsPackOfferConfig> GetAdsPackOfferConfig() const;

private:
    /// Null before it.
    const Engine::DateTime* FindLastUse(const std::string& placement) const;
    bool WasUsedToday(const std::string& placement) const;
    void OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event);
    void EmptyFullBag(int watched);

    Engine::Ref<DailyOffersController> dailyOffersController;
    Engine::Ref<TimeController> timeController;
    Engine::Ref<FeaturesController> featuresController;
    Engine::Ref<Persistent::BankPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
