/*
 * Runs a purchase from the order to the delivered goods and keeps it on record across restarts.
 * PurchaseProduct writes the order to the journal, and OrderAsync passes it to the store after the
 * save. The store's signal leads to CompleteAsync, where CloseOrder publishes the result under a
 * lock and the payment is confirmed last. If a run ends before that, the store reports the payment
 * again, and the journal tells whether it was already delivered.
 */
#include "services/purchasing/PurchasingService.h"

#include "engine/objects/Finally.h"
#include "engine/values/Format.h"
#include "framework/assets/DataLoader.h"
#include "framework/core/Exceptions.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataLocker.h"
#include "framework/persistence/PersistentDataManager.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Orvex::Purchasing {
namespace {

namespace Trace = Core::Logging::Trace;
using EventRouting::EventRouter;
using PersistentData::PersistentDataLocker;

constexpr std::string_view Tag = "PurchasingService";

}  // namespace

// The base's state is checked first, because platform is only set during LoadAsync.
bool PurchasingService::IsInitialized() const {
    return InitializableInstance::IsInitialized() && platform->IsInitialized();
}

Engine::Task<> PurchasingService::StartAsync(
    std::string platformName, MakePlatform makePlatform, Engine::CancellationToken token) {
    return Initialize(std::string(Tag), [=, this] { return LoadAsync(platformName, makePlatform, token); });
}

// Takes its arguments by value: they live in the coroutine's frame and stay valid across each
// co_await.
Engine::Task<> PurchasingService::LoadAsync(
    std::string platformName, MakePlatform makePlatform, Engine::CancellationToken token) {
    const auto loader = AssetManagement::DataLoader::Singleton();
    config = co_await loader->LoadConfigAsync<PurchasingConfig>("Purchasing");
    if (!config) {
        throw std::runtime_error(
            "Failed to load 'PurchasingService' from '" + loader->VariantDataFolder() + "/Purchasing'");
    }
    journal = PersistentData::PersistentDataManager::Singleton()->ResolveProvider<PurchasingPersistentDataProvider>();
    co_await journal->LoadOrRecoverAsync();  // a damaged journal must not close the shop for good
    platform = makePlatform();
    Trace::Debug(Tag, "Platform \"" + platformName + "\" is registered.");
    // Subscribed before the platform starts, so that payments of earlier runs reported during its
    // start aren't missed. CompleteAsync holds them until everything is initialised.
    platform->PurchasingComplete().Subscribe(
        this, [this](const PurchasingResult& result) { CompleteAsync(result).Forget(); });
    co_await platform->InitializeAsync(token);
}

// Returns a pointer into the loaded config, or null for an unknown id; of duplicates the first
// wins.
const ProductConfig* PurchasingService::GetProductConfig(const StoreIapId& storeIapId) const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    const auto found = std::ranges::find(Products(), storeIapId, &ProductConfig::StoreIapId);
    return found == Products().end() ? nullptr : &*found;
}

StoreProduct PurchasingService::GetStoreProduct(const std::string& inAppId) const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    if (inAppId.empty()) throw ArgumentNullException("inAppId");
    return platform->GetStoreProduct(inAppId);
}

std::optional<StoreProduct> PurchasingService::FindStoreProduct(const StoreIapId& storeIapId) const {
    // GetProductConfig throws before initialisation, so the state is tested first and the answer
    // is then simply nullopt.
    const auto* product = IsInitialized() ? GetProductConfig(storeIapId) : nullptr;
    if (!product) return {};
    try {
        return GetStoreProduct(product->InAppId());
    } catch (const std::exception&) {  // the store doesn't sell it
        return {};
    }
}

Engine::Decimal PurchasingService::GetAverageBill(int period) const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return journal->GetAverageBill(period);
}

// Throws on missing arguments, but only logs an unknown product. It returns without waiting for
// the store; the outcome arrives as an event.
void PurchasingService::PurchaseProduct(
    const StoreIapId& storeIapId, const std::string& productId, const std::string& productType,
    const std::string& source, const std::string& subSource, std::vector<Wallet::Payout> payouts,
    PurchasingPayload payload) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    if (storeIapId.Id().empty()) throw ArgumentNullException("storeIapId");
    if (productId.empty()) throw ArgumentNullException("productId");
    if (productType.empty()) throw ArgumentNullException("productType");
    const auto* product = GetProductConfig(storeIapId);
    if (!product) {
        return Trace::Fatal(Tag, "ProductConfig \"" + storeIapId.Id() + "\" is not exists.");
    }
    // Asked before the order is written: if the store doesn't know the product, this throws and no
    // pending order is left behind.
    const auto storeProduct = GetStoreProduct(product->InAppId());
    journal->BeginPurchaseProduct({
        .StoreIapId = storeIapId.Id(),
        .ProductId = productId,
        .ProductType = productType,
        .Source = source,
        .SubSource = subSource,
        .InAppId = storeProduct.Id,
        .Price = product->Price(),
        .Payouts = std::move(payouts),
        .Payload = std::move(payload),
        .LocalizedPrice = storeProduct.LocalizedPrice,
        .IsoCurrencyCode = storeProduct.IsoCurrencyCode,
    });
    OrderAsync(product->InAppId()).Forget();
}

/// Passes the order to the store only once it is on disk: a payment must always find its order there.
Engine::Task<> PurchasingService::OrderAsync(std::string inAppId) {
    if (co_await journal->WaitUntilSavedAsync()) {
        platform->PurchaseProduct(inAppId);
    } else {
        Trace::Fatal(Tag, "The order of \"" + inAppId + "\" can't be saved.");
        // Closes the pending order on the same path as a failure reported by the store, so
        // listeners get a PurchaseFailedEvent.
        CloseOrder({.InAppId = inAppId, .Status = PurchasingStatus::Failed, .FailureReason = "Unknown"});
    }
}

Engine::Task<> PurchasingService::WaitUntilReadyAsync() {
    if (!IsInitialized()) {
        Trace::Debug(Tag, "Platform_PurchasingComplete - Wait service initialization...");
        co_await Core::WaitInitializationAsync(this);
        Trace::Debug(Tag, "Platform_PurchasingComplete - Service is initialized.");
    }
    if (!platform->IsInitialized()) {
        Trace::Debug(Tag, "Platform_PurchasingComplete - Wait platform initialization...");
        co_await Core::WaitInitializationAsync(Engine::Ref<Core::IInitializableInstance>(platform.Get()));
        Trace::Debug(Tag, "Platform_PurchasingComplete - Platform is initialized.");
    }
    // An optional hook that can delay the delivery further, after service and platform are ready.
    if (waitBeforeDelivery) co_await waitBeforeDelivery();
}

// The result is copied because the signal's argument may be gone after the first wait. A new
// payment is closed, saved and confirmed. One that the journal lists as paid skips CloseOrder, so
// its goods aren't granted twice, and is only confirmed. A payment without an order isn't
// confirmed, and a failure needs no confirmation.
Engine::Task<> PurchasingService::CompleteAsync(PurchasingResult result) {
    co_await WaitUntilReadyAsync();
    const bool isPaid = result.Status == PurchasingStatus::Success;
    const bool isKnown = isPaid && journal->IsPaid(result.TransactionId);  // already delivered, but never confirmed
    if (!isKnown && !CloseOrder(result)) co_return;
    // If saving fails now, it is retried later, and the payment is confirmed at the next start.
    if (isPaid && co_await journal->WaitUntilSavedAsync()) platform->ConfirmPurchase(result.TransactionId);
}

/// Closes the order and publishes the result. Returns false if there is no such order.
bool PurchasingService::CloseOrder(const PurchasingResult& result) {
    auto storeProduct = GetStoreProduct(result.InAppId);  // before closing the order, since this may throw
    // The product data is looked up by product, so the id of this payment is added for the
    // subscribers.
    storeProduct.TransactionId = result.TransactionId;

    // Journal and goods are saved together or not at all.
    auto lock = PersistentDataLocker::Singleton()->Lock();
    const Engine::Finally unlock([&] { lock.Dispose(); });
    // Called under the lock, since EndPurchaseProduct itself asks for a save.
    const auto closed = journal->EndPurchaseProduct(result);
    if (!closed) {
        Trace::Fatal(Tag, "PendingProduct is not exists.");
        return false;
    }
    const auto& order = *closed;
    if (result.Status == PurchasingStatus::Failed) {
        EventRouter::Singleton()->PublishNoThrow(PurchaseFailedEvent{
            .StoreIapId = order.StoreIapId,
            .ProductId = order.ProductId,
            .ProductType = order.ProductType,
            .Source = order.Source,
            .SubSource = order.SubSource,
            .StoreProduct = storeProduct,
            .FailureReason = result.FailureReason});
    } else {
        EventRouter::Singleton()->PublishNoThrow(PurchaseSuccessEvent{
            .StoreIapId = order.StoreIapId,
            .ProductId = order.ProductId,
            .ProductType = order.ProductType,
            .Source = order.Source,
            .SubSource = order.SubSource,
            .StoreProduct = storeProduct,
            .Payouts = order.Payouts,
            .Payload = order.Payload});
        // Runs while the lock is still held and after the event's handlers; only paid orders get
        // here.
        purchaseCompleted.CallAll(order, storeProduct);
    }
    Trace::Debug(
        Tag, Engine::Format(
                 "PurchasingComplete: {0}, StoreIapId: {1}, ProductId: {2}, ProductType: {3}, InAppId: {4}",
                 result.Status, order.StoreIapId, order.ProductId, order.ProductType, order.InAppId));
    return true;
}

}  // namespace Orvex::Purchasing
