#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/purchasing/IPurchasingPlatform.h"
#include "services/sdk/Store.h"

namespace Orvex::Purchasing::Stelar {

/// The device's store. If it refuses to start, `InitializeAsync` ends normally all the same, and nothing can be bought.
class StelarPurchasing final : public Core::InitializableInstance,
                               public IPurchasingPlatform,
                               public Sdk::Store::IListener {
public:
    Engine::Signal<const PurchasingResult&>& PurchasingComplete() override { return purchasingComplete; }
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    StoreProduct GetStoreProduct(const std::string& inAppId) override;
    void PurchaseProduct(const std::string& inAppId) override;
    void ConfirmPurchase(const std::string& transactionId) override;

    /// Each payment that the store reports, before its order is looked up.
    static inline Engine::Signal<const Sdk::Store::Product&> PurchasingProcess;

    void OnInitialized() override;
    void OnInitializeFailed(Sdk::StoreFailureReason reason, const std::string& message) override;
    void ProcessPurchase(const Sdk::Store::Product& product) override;
    void OnPurchaseFailed(
        const std::string& productId, Sdk::PurchaseFailureReason reason, const std::string& message) override;

private:
    Engine::Task<> OpenStoreAsync(Engine::CancellationToken token);

    Engine::Signal<const PurchasingResult&> purchasingComplete;
};

inline namespace StelarPurchasingExtensions {

// Both throw for a value that the other enum lacks.
Sdk::ProductType ToProductType(InAppType type);
InAppType ToInAppType(Sdk::ProductType type);

StoreProduct ToStoreProduct(const Sdk::Store::Product& product);

}  // namespace StelarPurchasingExtensions

}  // namespace Orvex::Purchasing::Stelar
