#pragma once

#include "framework/core/PackageSettings.h"
#include "services/analytics/AnalyticsPlatform.h"
#include "services/sdk/Nuvra.h"

#include <boost/describe/class.hpp>

namespace Orvex::Analytics::Nuvra::AppsFlyer {

class NuvraAppsFlyerAnalyticsSettings final : public Core::PackageSettings<NuvraAppsFlyerAnalyticsSettings> {
public:
    const std::string& DevKey() const { return devKey; }
    const std::string& AppId() const { return appId; }
    bool WaitForCustomerUserId() const { return waitForCustomerUserId; }
    bool Debug() const { return debug; }

private:
    std::string devKey;
    std::string appId;
    bool waitForCustomerUserId = false;
    bool debug = false;

    BOOST_DESCRIBE_CLASS(
        NuvraAppsFlyerAnalyticsSettings, (Engine::Asset), (), (), (devKey, appId, waitForCustomerUserId, debug))
};

/// Reports events to the attribution service, and tells all platforms which campaign the player came from.
class NuvraAppsFlyerAnalytics final : public AnalyticsPlatform, public Sdk::INuvraAppsFlyerDelegate {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void SetUserId(const std::string&) override {}
    void SetUserProperty(const std::string&, const AnalyticsValue&) override {}
    void TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) override;

    void OnConversionDataSuccess(const Data& data) override;
    void OnAppOpenAttribution(const Data& data) override;
};

/// Makes the attribution service start together with the publisher's. Called at program start.
namespace NuvraAppsFlyerBridge {
void Install();
}  // namespace NuvraAppsFlyerBridge

}  // namespace Orvex::Analytics::Nuvra::AppsFlyer
