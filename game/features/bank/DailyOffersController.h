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

/// Draws the shop's goods of the day. A new day is noticed when the program starts: nobody loses what he looks at.
class DailyOffersController final : public Engine::Object,
                                    public ::Controllers::IController,
                                    public ::Controllers::IStartableController,
                                    public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override { disposables.Dispose(); }

    /// Other goods for today.
    void GenerateRandomOffers();

private:
    void FillShop();
    void ShowOffers();
    void OnBought(const Orvex::Bank::ValuablePurchaseSuccessEvent& event);

    Engine::Ref<TimeController> timeController;
    Engine::Ref<BankController> bankController;
    Engine::Ref<RewardsController> rewardsController;
    Engine::Ref<Persistent::DailyOffersPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
