#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/wallet/Payout.h"
#include "services/purchasing/StoreIapId.h"
#include "services/purchasing/StoreProduct.h"

#include <string>
#include <vector>

namespace Orvex::Purchasing {

/// Custom data that the caller attaches to a purchase.
using PurchasingPayload = Engine::OrderedMap<std::string, std::string>;

/// The player has paid. Records changed before the last subscriber returns are saved together with the purchase, or not
/// at all, so grant the goods in the handler: what is granted later can be lost.
struct PurchaseSuccessEvent {
    Purchasing::StoreIapId StoreIapId;
    std::string ProductId;
    std::string ProductType;
    std::string Source;
    std::string SubSource;
    Purchasing::StoreProduct StoreProduct;
    std::vector<Wallet::Payout> Payouts;
    PurchasingPayload Payload;
};

struct PurchaseFailedEvent {
    Purchasing::StoreIapId StoreIapId;
    std::string ProductId;
    std::string ProductType;
    std::string Source;
    std::string SubSource;
    Purchasing::StoreProduct StoreProduct;
    std::string FailureReason;
};

}  // namespace Orvex::Purchasing
