/*
 * Connects the game's purchasing to the device's store. Initialization hands the configured
 * products to the store together with this object as its listener, then waits until one of the
 * store's callbacks settles the state. Purchases follow the same pattern: a request goes out, and
 * its result comes back through a callback that raises `purchasingComplete`. A successful result
 * carries the transaction id that `ConfirmPurchase` later passes back to the store.
 */
#include "services/purchasing/StelarPurchasing.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/core/Exceptions.h"
#include "framework/core/Trace.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/StelarAdapter.h"
#include "services/purchasing/PurchasingService.h"

#include <stdexcept>
#include <utility>

namespace Orvex::Purchasing::Stelar {
namespace {

namespace Trace = Core::Logging::Trace;
using Core::InitializationState;
using Engine::Format;
using Sdk::Store;

constexpr std::string_view Tag = "StelarPurchasing";

// Converts by number, not by name, so both enums must give the same meaning to 0, 1 and 2. For
// example, `InAppType::Subscriber` is 2 and passes, while 3 or -1 throws instead of becoming a
// value without a name.
template <class To, class From>
To Convert(From type, std::string_view name) {
    const int number = static_cast<int>(type);
    if (number < 0 || number > 2) throw ArgumentOutOfRangeException(Format("Invalid {0}: {1}", name, number));
    return static_cast<To>(number);
}

// The first country that lists the product supplies the title, so the order of `Countries()`
// matters. A product that no country lists is shown by its id.
std::string TitleOf(const StoreIapId& id) {
    for (const auto& country : PurchasingService::Singleton()->Countries()) {
        for (const auto& product : country.Products()) {
            if (product.StoreIapId == id) return product.Title;
        }
    }
    return id.Id();
}

}  // namespace

Engine::Task<> StelarPurchasing::InitializeAsync(Engine::CancellationToken token) {
    Trace::Debug(Tag, "Initialize...");
    // This check stands outside the `try`: if it throws, the state stays as it was. `Initializing`
    // must be set before the store is opened, or it could overwrite the store's answer.
    Core::ThrowAnExceptionIfNotReadyToInitialize(*this);
    ChangeState(InitializationState::Initializing);
    try {
        co_await OpenStoreAsync(token);
    } catch (...) {
        // The coroutine may resume much later, so the state is changed only if `Exists()` holds.
        // The exception reaches the caller either way.
        if (Exists()) ChangeState(InitializationState::Failed);
        throw;
    }
    // Opening the store only sends the request; `OnInitialized` or `OnInitializeFailed` ends this
    // wait. If the answer came during `Initialize`, the condition already holds.
    co_await Engine::Until([this] { return State() != InitializationState::Initializing; });
}

Engine::Task<> StelarPurchasing::OpenStoreAsync(Engine::CancellationToken token) {
    using Adapters::Stelar::StelarAdapter;
    co_await Adapters::WaitForAdapterAsync(
        std::string(Tag), "StelarAdapter", Adapters::AdaptersService::Singleton()->GetAdapter<StelarAdapter>(), token);
    std::vector<Store::ProductDefinition> products;
    // The service's configuration must be loaded by now. One product whose type can't be converted
    // throws here, and `InitializeAsync` then fails as a whole.
    for (const auto& config : PurchasingService::Singleton()->Products()) {
        Trace::Verbose(Tag, Format("Add Product: {0}, {1}.", config.StoreIapId().Id(), config.Type()));
        products.push_back({
            .id = config.InAppId(),
            .type = ToProductType(config.Type()),
            .title = TitleOf(config.StoreIapId()),
            .price = config.Price(),
        });
    }
    Store::Instance().Initialize(this, std::move(products));
}

StoreProduct StelarPurchasing::GetStoreProduct(const std::string& inAppId) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    // `inAppId` is the store's id, the one given as `.id` in `OpenStoreAsync`, not the text of a
    // `StoreIapId`. The result is a copy, so callers don't depend on the store's pointer.
    const auto* product = Store::Instance().FindProduct(inAppId);
    if (!product) throw std::runtime_error("StelarPurchasing: Product '" + inAppId + "' not found.");
    return ToStoreProduct(*product);
}

// Returns without a result, which arrives through `ProcessPurchase` or `OnPurchaseFailed`.
void StelarPurchasing::PurchaseProduct(const std::string& inAppId) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    Trace::Debug(Tag, "PurchaseProduct: " + inAppId);
    Store::Instance().InitiatePurchase(inAppId);
}

// Takes the `TransactionId` from a successful result; failed results leave it empty.
void StelarPurchasing::ConfirmPurchase(const std::string& transactionId) {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    Store::Instance().ConfirmPendingPurchase(transactionId);
}

void StelarPurchasing::OnInitialized() {
    Trace::Debug(Tag, "Platform has been initialized.");
    ChangeState(InitializationState::Initialized);
}

void StelarPurchasing::OnInitializeFailed(Sdk::StoreFailureReason reason, const std::string& message) {
    // Ends the wait in `InitializeAsync` without an exception, so callers learn of the refusal
    // from the state.
    ChangeState(InitializationState::Failed);
    Trace::Fatal(
        Tag, message.empty() ? Format("{0}: Platform could not be initialized: {1}.", Tag, reason)
                             : Format("{0}: Platform could not be initialized: {1}, {2}.", Tag, reason, message));
}

void StelarPurchasing::ProcessPurchase(const Store::Product& product) {
    const auto& id = product.definition.id;
    Trace::Debug(Tag, "Process purchase: " + id);
    // Listeners to the raw product run before the result goes out. Nothing is confirmed here: that
    // is left to whoever handles the result.
    PurchasingProcess.CallAll(product);
    purchasingComplete(
        {.InAppId = id,
         .Status = PurchasingStatus::Success,
         .FailureReason = {},
         .TransactionId = product.transactionId});
}

void StelarPurchasing::OnPurchaseFailed(
    const std::string& productId, Sdk::PurchaseFailureReason reason, const std::string& message) {
    Trace::Fatal(
        Tag, message.empty() ? Format("Purchase failed: {0}, {1}.", productId, reason)
                             : Format("Purchase failed: {0}, {1}, {2}.", productId, reason, message));
    // The result carries the reason as text, while the store's message goes only to the log.
    purchasingComplete(
        {.InAppId = productId,
         .Status = PurchasingStatus::Failed,
         .FailureReason = Format("{0}", reason),
         .TransactionId = {}});
}

Sdk::ProductType StelarPurchasingExtensions::ToProductType(InAppType type) {
    return Convert<Sdk::ProductType>(type, "InAppType");
}

InAppType StelarPurchasingExtensions::ToInAppType(Sdk::ProductType type) {
    return Convert<InAppType>(type, "ProductType");
}

StoreProduct StelarPurchasingExtensions::ToStoreProduct(const Store::Product& product) {
    return {
        .Id = product.definition.id,
        .TransactionId = product.transactionId,
        .InAppType = ToInAppType(product.definition.type),
        .LocalizedTitle = product.localizedTitle,
        .LocalizedDescription = product.localizedDescription,
        .LocalizedPrice = product.localizedPrice,
        .LocalizedPriceString = product.localizedPriceString,
        .IsoCurrencyCode = product.isoCurrencyCode,
    };
}

}  // namespace Orvex::Purchasing::Stelar
