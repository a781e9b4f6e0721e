#pragma once

#include "engine/objects/Signal.h"
#include "framework/core/SingletonInstance.h"
#include "services/TypeRegistry.h"
#include "services/analytics/IAnalyticsPlatform.h"

namespace Orvex::Analytics {

/// Forwards everything that is reported to all platforms. A platform that throws affects neither the others nor the
/// caller; one that is registered later doesn't receive earlier reports.
class AnalyticsService final : public Engine::Object, public Core::SingletonOf<AnalyticsService> {
public:
    static constexpr std::string_view UserTypeProperty = "user_type";
    static constexpr std::string_view UserTypeTester = "tester";

    void SetUserId(const std::string& userId);
    void SetUserProperty(const std::string& propertyName, const AnalyticsValue& propertyValue);
    void TrackEvent(const std::string& eventName, const AnalyticsParams& parameters = {});

    /// Creates the platform; the caller has to initialise it.
    template <class T>
    Engine::Ref<T> RegisterPlatform() {
        const auto added =
            platforms.Add<T, AnalyticsPlatformAlreadyRegisteredException>("AnalyticsService", "Analytics platform");
        platformRegistered(added);
        return added;
    }
    template <class T>
    Engine::Task<Engine::Ref<T>> InitializePlatformAsync() {
        const auto added = RegisterPlatform<T>();
        co_await added->InitializeAsync();
        co_return added;
    }

    /// Null if there is none.
    template <class T>
    Engine::Ref<T> GetPlatform() const {
        return platforms.Find<T>();
    }
    template <class T>
    bool IsPlatformRegistered() const {
        return static_cast<bool>(GetPlatform<T>());
    }
    const auto& Platforms() const { return platforms.All(); }
    Engine::Signal<Engine::Ref<IAnalyticsPlatform>>& PlatformRegistered() { return platformRegistered; }

private:
    template <class Call>
    void ForEachPlatform(Call call);

    TypeRegistry<IAnalyticsPlatform> platforms;
    Engine::Signal<Engine::Ref<IAnalyticsPlatform>> platformRegistered;
};

}  // namespace Orvex::Analytics
