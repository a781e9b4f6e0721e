#pragma once

#include "framework/core/IInitializableInstance.h"
#include "services/analytics/AnalyticsParams.h"

#include <stdexcept>
#include <string>

namespace Orvex::Analytics {

/// A destination for analytics events. Calls return at once; those made while the platform is starting are carried out
/// afterwards.
class IAnalyticsPlatform : public virtual Core::IInitializableInstance {
public:
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetUserProperty(const std::string& propertyName, const AnalyticsValue& propertyValue) = 0;
    virtual void TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) = 0;
};

class AnalyticsPlatformAlreadyRegisteredException : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace Orvex::Analytics
