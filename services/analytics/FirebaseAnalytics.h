#pragma once

#include "services/analytics/AnalyticsPlatform.h"
#include "services/sdk/Firebase.h"

#include <vector>

namespace Orvex::Analytics::Firebase {

/// The strictest platform. Names, values and parameters that break its rules are truncated, dropped or rejected here,
/// and logged.
class FirebaseAnalytics final : public AnalyticsPlatform {
public:
    static constexpr int MaxEventNameLength = 40;
    static constexpr int MaxParameterNameLength = 40;
    static constexpr int MaxParameterValueLength = 100;
    static constexpr int MaxParametersWithEachEvent = 25;

    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void SetUserId(const std::string& userId) override;
    void SetUserProperty(const std::string& propertyName, const AnalyticsValue& propertyValue) override;
    void TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) override;

private:
    using Parameters = std::vector<Sdk::Firebase::Parameter>;

    static void Log(std::string eventName, const AnalyticsParams& parameters);
    static Parameters Convert(const std::string& eventName, const AnalyticsParams& parameters);
};

}  // namespace Orvex::Analytics::Firebase
