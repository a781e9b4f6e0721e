#pragma once

#include "framework/core/IInitializableInstance.h"
#include "services/purchasing/StoreProduct.h"

#include <string>

#include <boost/describe/enum.hpp>

namespace Orvex::Purchasing {

enum class PurchasingStatus { Success = 0, Failed = 1 };
BOOST_DESCRIBE_ENUM(PurchasingStatus, Success, Failed)

struct PurchasingResult {
    std::string InAppId;
    PurchasingStatus Status = PurchasingStatus::Success;
    std::string FailureReason;
    std::string TransactionId;  // of the payment; empty if it failed
};

/// A store. `PurchasingComplete` reports the results, including those of purchases made in earlier runs.
class IPurchasingPlatform : public virtual Core::IInitializableInstance {
public:
    virtual Engine::Signal<const PurchasingResult&>& PurchasingComplete() = 0;
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
    /// Throws if the store doesn't know the product.
    virtual StoreProduct GetStoreProduct(const std::string& inAppId) = 0;
    virtual void PurchaseProduct(const std::string& inAppId) = 0;
    /// Tells the store that the player has received the goods. Until then it reports the payment again at each start.
    virtual void ConfirmPurchase(const std::string& transactionId) = 0;
};

}  // namespace Orvex::Purchasing
