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
/// Whoever has paid is told of exactly once, whenever the program is cut off. The order stands in the journal before
/// the store hears of it, and the store keeps a payment until journal and goods are on the disk.
class PurchasingService final : public Core::InitializableInstance, public Core::SingletonOf<PurchasingService> {
public:
    template <std::derived_from<IPurchasingPlatform> Platform>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return StartAsync(std::string(Engine::NameOf<Platform>()), [] { return Engine::Make<Platform>(); }, token);
    }
    /// Answers of the store wait for this, each anew: there must be somebody to take what was bought.
    void SetWaitForBuyer(std::function<Engine::Task<>()> wait) { waitForBuyer = std::move(wait); }

    /// Whether something can be bought: a store may refuse to start.
    bool IsInitialized() const override;

    const std::vector<ProductConfig>& Products() const { return config->Products(); }
    const std::vector<ProductCountryConfig>& Countries() const { return config->Countries(); }
    const std::string& InAppPrefix() const { return config->InAppPrefix(); }

    // Before the service has started, these throw.

    /// Null when there is none.
    const ProductConfig* GetProductConfig(const StoreIapId& storeIapId) const;
    /// Throws when the store doesn't know it.
    StoreProduct GetStoreProduct(const std::string& inAppId) const;
    /// The same for screens, which leave out what can't be bought now: nothing then, also before the service has
    /// started.
    std::optional<StoreProduct> FindStoreProduct(const StoreIapId& storeIapId) const;
    /// `payouts` is what the buyer gets. A product that isn't configured is logged, and nothing happens.
    void PurchaseProduct(
        const StoreIapId& storeIapId, const std::string& productId, const std::string& productType,
        const std::string& source, const std::string& subSource, std::vector<Wallet::Payout> payouts = {},
        PurchasingPayload payload = {});
    /// Of the last days; 0 when nothing was bought.
    Engine::Decimal GetAverageBill(int period) const;

    /// After each successful purchase, when everybody has heard its event.
    Engine::Signal<const PurchasingData&, const StoreProduct&>& PurchaseCompleted() { return purchaseCompleted; }

private:
    using MakePlatform = std::function<Engine::Own<IPurchasingPlatform>()>;

    Engine::Task<> StartAsync(std::string platformName, MakePlatform makePlatform, Engine::CancellationToken token);
    Engine::Task<> LoadAsync(std::string platformName, MakePlatform makePlatform, Engine::CancellationToken token);
    Engine::Task<> OrderAsync(std::string inAppId);
    Engine::Task<> CompleteAsync(PurchasingResult result);
    Engine::Task<> WaitUntilReadyAsync();
    bool Close(const PurchasingResult& result);

    Engine::Ref<PurchasingConfig> config;
    Engine::Ref<PurchasingPersistentDataProvider> journal;
    Engine::Own<IPurchasingPlatform> platform;
    std::function<Engine::Task<>()> waitForBuyer;
    Engine::Signal<const PurchasingData&, const StoreProduct&> purchaseCompleted;
};

}  // namespace Orvex::Purchasing
