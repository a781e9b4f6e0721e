#include "services/ads/AnalyticsBridge.h"

#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/sdk/Firebase.h"
#include "services/sdk/IronSource.h"

#include <optional>

namespace Orvex::Advertisement::IronSourcePlatform {
namespace {

namespace Trace = Core::Logging::Trace;
using Analytics::AnalyticsService;
using Analytics::Firebase::FirebaseAnalytics;
using Sdk::Firebase;
using Sdk::IronSource;

constexpr std::string_view Tag = "AnalyticsBridge";

/// Reports directly to Firebase: the limits for the game's own events aren't meant for revenue.
Engine::Task<> ReportAsync(std::optional<IronSource::ImpressionData> data) {
    const auto service = AnalyticsService::Singleton();
    if (!service->IsPlatformRegistered<FirebaseAnalytics>()) {
        Trace::Verbose(Tag, "Wait \"FirebaseAnalytics\" platform registration...");
        co_await Engine::Until([service] { return service->IsPlatformRegistered<FirebaseAnalytics>(); });
    }
    const auto platform = service->GetPlatform<FirebaseAnalytics>();
    if (!platform->IsInitialized()) {
        Trace::Debug(Tag, "Wait \"FirebaseAnalytics\" platform initialization...");
        co_await Core::WaitInitializationAsync(platform);
    }
    Trace::Debug(Tag, "ImpressionDataReadyEvent impressionData = " + (data ? data->ToString() : "Null"));
    if (!data) co_return;
    Firebase::Instance().LogEvent(
        "ad_impression", {{"ad_platform", "ironSource"},
                          {"ad_source", data->adNetwork},
                          {"ad_unit_name", data->adUnit},
                          {"ad_format", data->instanceName},
                          {"currency", "USD"},
                          {"value", data->revenue.value_or(0)}});
}

}  // namespace

void AnalyticsBridge::Install() {
    Trace::Debug(Tag, "Subscribed to \"onImpressionDataReadyEvent\" event");
    IronSource::Instance().impressionDataReady.Subscribe([](const IronSource::ImpressionData* data) {
        ReportAsync(data ? std::optional(*data) : std::nullopt).Forget();
    });
}

}  // namespace Orvex::Advertisement::IronSourcePlatform
