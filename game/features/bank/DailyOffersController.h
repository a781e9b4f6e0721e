#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/features/bank/DailyOffersPersistentData.h"

namespace Orvex::Bank {
struct ValuablePurchaseSuccessEvent;
}

namespace Contexts::Kernel::Controllers {

class BankController;
class RewardsController;
class TimeController;

/// Draws the shop's daily offers. A new day takes effect only when the program starts, so that no offer disappears
/// while the player is looking at it.
class DailyOffersController final : public Engine::Object,
                                    public ::Controllers::IController,
                                    public ::Controllers::IStartableController,
                                    public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override { disposables.Dispose(); }

    /// Replaces today's offers with new ones.
    void GenerateRandomOffers();

private:
    void EnsureTodaysOffers();
    void ApplyOffers();
    void OnBought(const Orvex::Bank::ValuablePurchaseSuccessEvent& event);

    Engine::Ref<TimeController> timeController;
    Engine::Ref<BankController> bankController;
    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<Persistent::DailyOffersPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
