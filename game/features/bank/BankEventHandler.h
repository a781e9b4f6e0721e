#pragma once

#include "engine/objects/Ref.h"
#include "framework/wallet/Payout.h"

#include <span>
#include <string>
#include <string_view>

#include <boost/describe.hpp>

namespace LobbyEvents {
struct AdsBagWatchRewardedEvent;
}
namespace Orvex::Advertisement {
struct RewardedVideoRewardedEvent;
}
namespace Orvex::Bank {
struct AdsFreeRewardedEvent;
struct ValuablePurchaseClickedEvent;
}  // namespace Orvex::Bank
namespace Orvex::Purchasing {
struct PurchaseSuccessEvent;
}

namespace Contexts::Kernel::Controllers {

class RewardsController;

/// Where something in the wallet came from; stored as the payload of its entry.
struct PayoutSourceInfo {
    std::string Source;
    std::string Subsource;
};
BOOST_DESCRIBE_STRUCT(PayoutSourceInfo, (), (Source, Subsource))

/// Pays out and shows the rewards of purchases, watched videos and free offers.
class BankEventHandler final : public Engine::Object {
public:
    /// Must be called before the services start: events reach the first subscriber last, after all others.
    void Subscribe();

private:
    using Payouts = std::span<const Orvex::Wallet::Payout>;

    void OnPurchased(const Orvex::Purchasing::PurchaseSuccessEvent& event);
    void OnValuableOfferClicked(const Orvex::Bank::ValuablePurchaseClickedEvent& event);
    void OnVideoWatched(const Orvex::Advertisement::RewardedVideoRewardedEvent& event);
    void OnTakenForFree(const Orvex::Bank::AdsFreeRewardedEvent& event);
    void OnBagEmptied(const LobbyEvents::AdsBagWatchRewardedEvent& event);

    void AddPayouts(Payouts payouts, std::string_view source, const std::string& subsource);
    void AddPayout(const Orvex::Wallet::Payout& payout, const PayoutSourceInfo& info);

    Engine::Ref<RewardsController> rewardsController;
};

}  // namespace Contexts::Kernel::Controllers
