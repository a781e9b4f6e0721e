/*
 * Sends events to the Stelar SDK once the platform has started.
 */
#include "services/analytics/StelarAnalytics.h"

#include "services/adapters/StelarAdapter.h"
#include "services/sdk/Stelar.h"

namespace Orvex::Analytics::Stelar {

Engine::Task<> StelarAnalytics::InitializeAsync(Engine::CancellationToken token) {
    return StartWith<Adapters::Stelar::StelarAdapter>(
        "StelarAnalytics", token, [] { Sdk::Stelar::Instance().StartDataCollection(); });
}

void StelarAnalytics::TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) {
    // Captures copies, as the callback may run after the caller's references are gone.
    WhenStarted([eventName, parameters] {
        Sdk::Stelar::CustomEvent event{eventName, {}};
        for (const auto& [name, value] : parameters) {
            // A parameter "level" is sent as "orvex_level". A null value is passed as an empty
            // optional, not as text.
            event.Add("orvex_" + name, value.IsNull() ? std::nullopt : std::optional(value.ToText()));
        }
        Sdk::Stelar::Instance().RecordEvent(event);
    });
}

}  // namespace Orvex::Analytics::Stelar
