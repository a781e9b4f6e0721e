#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Signal.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "services/purchasing/IPurchasingPlatform.h"
#include "services/purchasing/PurchasingConfig.h"
#include "services/purchasing/PurchasingEvents.h"
#include "services/purchasing/PurchasingPersistentData.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Orvex::Purchasing {

/// Sells products for real money: `PurchaseProduct` returns at once, and `PurchaseSuccessEvent` or
/// `PurchaseFailedEvent` follows, perhaps only after the next start.
///
/// Each payment is reported exactly once, whenever the program is killed. The order is in the journal before the store
/// receives it, and the store keeps a payment until journal and goods are on disk.
class PurchasingService final : public Core::InitializableInstance, public Core::SingletonOf<PurchasingService> {
public:
    template <std::derived_from<IPurchasingPlatform> Platform>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return StartAsync(std::string(Engine::NameOf<Platform>()), [] { return Engine::Make<Platform>(); }, token);
    }
    /// Each result from the store first awaits `wait`, which should end when the player can receive the goods.
    void SetWaitBeforeDelivery(std::function<Engine::Task<>()> wait) { waitBeforeDelivery = std::move(wait); }

    /// Whether products can be bought. False, too, if the store has refused to start.
    bool IsInitialized() const override;

    const std::vector<ProductConfig>& Products() const { return config->Products(); }
    const std::vector<ProductCountryConfig>& Countries() const { return config->Countries(); }
    const std::string& InAppPrefix() const { return config->InAppPrefix(); }

    // These throw until the service is initialised, except for `FindStoreProduct`.

    /// Null if there is none.
    const ProductConfig* GetProductConfig(const StoreIapId& storeIapId) const;
    /// Throws if the store doesn't know the product.
    StoreProduct GetStoreProduct(const std::string& inAppId) const;
    /// The same for screens: returns nullopt if the product can't be bought now, or the service isn't initialised yet.
    std::optional<StoreProduct> FindStoreProduct(const StoreIapId& storeIapId) const;
    /// Starts a purchase. `payouts` is what the player gets. If the product isn't configured, this is only logged.
    void PurchaseProduct(
        const StoreIapId& storeIapId, const std::string& productId, const std::string& productType,
        const std::string& source, const std::string& subSource, std::vector<Wallet::Payout> payouts = {},
        PurchasingPayload payload = {});
    /// Returns the average payment in the last `period` days; 0 if nothing was bought.
    Engine::Decimal GetAverageBill(int period) const;

    /// Called after each successful purchase, once its event has been published.
    Engine::Signal<const PurchasingData&, const StoreProduct&>& PurchaseCompleted() { return purchaseCompleted; }

private:
    using MakePlatform = std::function<Engine::Own<IPurchasingPlatform>()>;

    Engine::Task<> StartAsync(std::string platformName, MakePlatform makePlatform, Engine::CancellationToken token);
    Engine::Task<> LoadAsync(std::string platformName, MakePlatform makePlatform, Engine::CancellationToken token);
    Engine::Task<> OrderAsync(std::string inAppId);
    Engine::Task<> CompleteAsync(PurchasingResult result);
    Engine::Task<> WaitUntilReadyAsync();
    bool CloseOrder(const PurchasingResult& result);

    Engine::Ref<PurchasingConfig> config;
    Engine::Ref<PurchasingPersistentDataProvider> journal;
    Engine::Own<IPurchasingPlatform> platform;
    std::function<Engine::Task<>()> waitBeforeDelivery;
    Engine::Signal<const PurchasingData&, const StoreProduct&> purchaseCompleted;
};

}  // namespace Orvex::Purchasing
