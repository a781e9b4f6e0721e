#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/values/Decimal.h"
#include "services/sdk/ReplaceableInstance.h"

#include <string>
#include <vector>

#include <boost/describe/enum.hpp>

namespace Sdk {

enum class ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 };
BOOST_DESCRIBE_ENUM(ProductType, Consumable, NonConsumable, Subscription)

enum class StoreFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown };
BOOST_DESCRIBE_ENUM(StoreFailureReason, PurchasingUnavailable, NoProductsAvailable, AppNotKnown)

enum class PurchaseFailureReason {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
};
BOOST_DESCRIBE_ENUM(
    PurchaseFailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
    UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

/// A store for real-money purchases. It answers through its listener, always in a later frame.
class Store : public Engine::Object, public ReplaceableInstance<Store> {
public:
    struct ProductDefinition {
        std::string id;
        ProductType type = ProductType::Consumable;
        // Our own title and price. A real store has its own.
        std::string title;
        Engine::Decimal price;
    };
    struct Product {
        ProductDefinition definition;
        std::string transactionId;  // of the payment being reported
        std::string localizedTitle;
        std::string localizedDescription;
        Engine::Decimal localizedPrice;
        std::string localizedPriceString;
        std::string isoCurrencyCode;
    };

    class IListener {
    public:
        virtual void OnInitialized() = 0;
        virtual void OnInitializeFailed(StoreFailureReason reason, const std::string& message) = 0;
        /// The player has paid. The store reports this again after each start until it is confirmed.
        virtual void ProcessPurchase(const Product& product) = 0;
        virtual void OnPurchaseFailed(
            const std::string& productId, PurchaseFailureReason reason, const std::string& message) = 0;

    protected:
        ~IListener() = default;
    };

    virtual void Initialize(Engine::Ref<IListener> newListener, std::vector<ProductDefinition> definitions) = 0;
    /// Null if the store doesn't sell it.
    virtual const Product* FindProduct(const std::string& id) const = 0;
    virtual void InitiatePurchase(const std::string& productId) = 0;
    virtual void ConfirmPendingPurchase(const std::string& transactionId) = 0;

    static Engine::Own<Store> MakeLocal();
};

}  // namespace Sdk
