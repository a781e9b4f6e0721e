#pragma once

#include "services/bank/OfferConfigs.h"

#include <string>
#include <vector>

/// What the shop's screen asks of whoever pays out, and what comes of it.
namespace Orvex::Bank {

/// Something that costs valuables is wanted.
struct ValuablePurchaseClickedEvent {
    Engine::Ref<BaseValuableOfferConfig> OfferConfig;
    Wallet::ValuableId ValuableId;
    int ValuableQuantity = 0;
    std::vector<Wallet::Payout> Payouts;
};
/// It has been paid for and granted.
struct ValuablePurchaseSuccessEvent {
    Engine::Ref<BaseValuableOfferConfig> OfferConfig;
};
/// An offer that costs a video at other times was taken for nothing.
struct AdsFreeRewardedEvent {
    std::string Placement;  ///< the offer's name
    std::vector<Wallet::Payout> Payouts;
};

}  // namespace Orvex::Bank
