#pragma once

#include "framework/core/IInitializableInstance.h"
#include "services/analytics/AnalyticsParams.h"

#include <stdexcept>
#include <string>

namespace Orvex::Analytics {

/// Where events go. Calls return at once; what has to wait for the platform's start is done after it.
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
