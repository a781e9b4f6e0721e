#pragma once

#include "services/analytics/AnalyticsPlatform.h"

namespace Orvex::Analytics::Stelar {

/// The engine vendor's platform. It only takes events, and prefixes the names of their parameters.
class StelarAnalytics final : public AnalyticsPlatform {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void SetUserId(const std::string&) override {}
    void SetUserProperty(const std::string&, const AnalyticsValue&) override {}
    void TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) override;
};

}  // namespace Orvex::Analytics::Stelar
