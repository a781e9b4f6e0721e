#include "services/analytics/AnalyticsService.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"

namespace Orvex::Analytics {

namespace Trace = Core::Logging::Trace;
using Core::Logging::LogLevel;

namespace {
constexpr std::string_view Tag = "AnalyticsService";
}  // namespace

template <class Call>
void AnalyticsService::ForEachPlatform(Call call) {
    for (std::size_t i = 0; i < platforms.All().size(); ++i) {
        Engine::Log::Guard([&] { call(*platforms.All()[i]); });
    }
}

void AnalyticsService::SetUserId(const std::string& userId) {
    if (Trace::IsLevelEnabled(LogLevel::Verbose)) Trace::Verbose(Tag, "Set user id: " + userId);
    ForEachPlatform([&](auto& platform) { platform.SetUserId(userId); });
}

void AnalyticsService::SetUserProperty(const std::string& propertyName, const AnalyticsValue& propertyValue) {
    if (Trace::IsLevelEnabled(LogLevel::Verbose)) {
        Trace::Verbose(Tag, Engine::Format("Set user property: {0}=\"{1}\"", propertyName, propertyValue.ToText()));
    }
    ForEachPlatform([&](auto& platform) { platform.SetUserProperty(propertyName, propertyValue); });
}

void AnalyticsService::TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) {
    if (Trace::IsLevelEnabled(LogLevel::Verbose)) {
        auto text = "Track event: " + eventName;
        if (!parameters.IsEmpty()) text += "\nPARAMETERS: " + parameters.ToString();
        Trace::Verbose(Tag, text);
    }
    ForEachPlatform([&](auto& platform) { platform.TrackEvent(eventName, parameters); });
}

}  // namespace Orvex::Analytics
