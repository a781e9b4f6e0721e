/*
 * Connects purchasing to analytics and to the publisher's metrics through signals. The analytics
 * half reports each completed purchase and then refreshes the average bill; the metrics half holds
 * each payment back until its adapter is registered and initialised. Both Install functions only
 * subscribe, and the work happens when the signals fire.
 */
#include "services/purchasing/PurchasingBridges.h"

#include "engine/frame/Application.h"
#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/analytics/AnalyticsService.h"
#include "services/purchasing/PurchasingService.h"
#include "services/purchasing/StelarPurchasing.h"

namespace Orvex {

namespace Trace = Core::Logging::Trace;

namespace Purchasing::Bridge {
namespace {

using Analytics::AnalyticsService;

// GetAverageBill throws until the service is initialised, so call this only afterwards.
void SetAverageBill() {
    constexpr int Days = 30;
    AnalyticsService::Singleton()->SetUserProperty(
        AnalyticsBridge::AverageBillUserProperty, PurchasingService::Singleton()->GetAverageBill(Days));
}

void Report(const PurchasingData& data, const StoreProduct& product) {
    Analytics::AnalyticsParams parameters{
        {"store_iap_id", data.StoreIapId},
        {"product_id", data.ProductId},
        {"product_type", data.ProductType},
        {"source", data.Source},
        {"sub_source", data.SubSource},
        {"inapp_id", product.Id},
        {"localized_price", product.LocalizedPrice},
        {"currency_code", product.IsoCurrencyCode},
        {"transaction_id", product.TransactionId},
    };
    for (const auto& [key, value] : data.Payload) {
        // The built-in parameters win: a payload key such as "source" is logged and dropped, so
        // callers need keys of their own.
        if (parameters.Find(key)) {
            Trace::Fatal("PurchasingService", key + " key already exists and will be ignored.");
        } else {
            parameters.Set(key, value);
        }
    }
    AnalyticsService::Singleton()->TrackEvent("custom_purchase", parameters);
    // The service closes the order in the journal before it signals, so the new average already
    // includes this purchase.
    SetAverageBill();
}

}  // namespace

void AnalyticsBridge::Install() {
    const auto service = PurchasingService::Singleton();
    service->PurchaseCompleted().Subscribe(&Report);
    service->InitializationSucceeded().Subscribe(&SetAverageBill);
    Trace::Debug("AnalyticsBridge", "Subscribed to \"PurchaseCompleted event");
}

}  // namespace Purchasing::Bridge

namespace Adapters::Nuvra::Bridge {
namespace {

constexpr std::string_view Tag = "StelarPurchasingBridge";

// Takes the product by value, since the coroutine can outlive the signal's argument while it
// waits.
Engine::Task<> AddPurchaseAsync(Sdk::Store::Product product) {
    // Looks the adapter up afresh each time, because it may be registered only later.
    const auto findAdapter = [] { return AdaptersService::Singleton()->GetAdapter<NuvraAdapter>(); };
    if (!findAdapter()) {
        Trace::Debug(Tag, "PurchasingProcess - Wait \"NuvraAdapter\" registration.");
        co_await Engine::Until([findAdapter] { return static_cast<bool>(findAdapter()); });
    }
    if (!findAdapter()->IsInitialized()) {
        Trace::Debug(Tag, "PurchasingProcess - Wait \"NuvraAdapter\" initialization.");
        co_await Engine::Until([findAdapter] { return findAdapter()->IsInitialized(); });
    }
    Trace::Debug(Tag, "NuvraMetrics.AddPurchase: " + product.definition.id);
    Sdk::Nuvra::Instance().AddPurchase(product);
}

}  // namespace

void StelarPurchasingBridge::Install() {
    auto subscription = Purchasing::Stelar::StelarPurchasing::PurchasingProcess.Subscribe(
        [](const Sdk::Store::Product& product) { AddPurchaseAsync(product).Forget(); });
    // The signal is static and outlives this function, so the subscription is kept in the exit
    // handler and ended there.
    Engine::Application::AtExit([subscription]() mutable { subscription.Dispose(); });
}

}  // namespace Adapters::Nuvra::Bridge

}  // namespace Orvex
