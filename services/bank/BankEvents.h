#pragma once

#include "services/bank/OfferConfigs.h"

#include <string>
#include <vector>

/// Events between the shop's screen and the code that grants purchases.
namespace Orvex::Bank {

/// The player wants to buy an offer that costs valuables.
struct ValuablePurchaseClickedEvent {
    Engine::Ref<BaseValuableOfferConfig> OfferConfig;
    Wallet::ValuableId ValuableId;
    int ValuableQuantity = 0;
    std::vector<Wallet::Payout> Payouts;
};
/// The offer has been paid for and granted.
struct ValuablePurchaseSuccessEvent {
    Engine::Ref<BaseValuableOfferConfig> OfferConfig;
};
/// An offer that otherwise costs a video was taken for free.
struct AdsFreeRewardedEvent {
    std::string Placement;  ///< the offer's name
    std::vector<Wallet::Payout> Payouts;
};

}  // namespace Orvex::Bank
