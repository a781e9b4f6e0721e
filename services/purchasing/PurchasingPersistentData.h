#pragma once

#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "framework/wallet/Payout.h"
#include "services/purchasing/PurchasingEvents.h"

#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Purchasing {

struct PurchasingResult;

/// One purchase, recorded from the order on.
struct PurchasingData {
    std::string StoreIapId;
    std::string ProductId;
    std::string ProductType;
    std::string Source;
    std::string SubSource;
    std::string InAppId;
    Engine::Decimal Price;
    std::vector<Wallet::Payout> Payouts;
    PurchasingPayload Payload;
    Engine::Decimal LocalizedPrice;
    std::string IsoCurrencyCode;
    std::optional<std::string> FailureReason;
    Engine::DateTime UtcStartDate;
    std::optional<Engine::DateTime> UtcCompleteDate;
    std::string TransactionId;  // empty until it is paid

    BOOST_DESCRIBE_CLASS(
        PurchasingData, (),
        (StoreIapId, ProductId, ProductType, Source, SubSource, InAppId, Price, Payouts, Payload, LocalizedPrice,
         IsoCurrencyCode, FailureReason, UtcStartDate, UtcCompleteDate, TransactionId),
        (), ())
};

struct PurchasingPersistentData : PersistentData::IPersistentData {
    std::vector<PurchasingData> Pending;
    std::vector<PurchasingData> Success;
    std::vector<PurchasingData> Failed;

    BOOST_DESCRIBE_CLASS(PurchasingPersistentData, (), (Pending, Success, Failed), (), ())
};

/// The journal of all purchases. Dates come from the device's clock.
class PurchasingPersistentDataProvider final : public PersistentData::PersistentDataProvider<PurchasingPersistentData> {
public:
    PurchasingPersistentDataProvider() { UseOrvexComponents(); }

    /// Loads the journal. From a damaged one it recovers whatever is readable: the goods of an order may still be owed.
    Engine::Task<> LoadOrRecoverAsync();

    void BeginPurchaseProduct(PurchasingData order);
    /// Closes the latest pending order of the product and returns it, or nullopt if there is none.
    std::optional<PurchasingData> EndPurchaseProduct(const PurchasingResult& result);
    bool IsPaid(const std::string& transactionId);

    /// Returns the average of our own prices for what was bought in the last `period` days; 0 if that is nothing.
    Engine::Decimal GetAverageBill(int period);
};

}  // namespace Orvex::Purchasing
