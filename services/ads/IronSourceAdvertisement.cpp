#include "services/ads/IronSourceAdvertisement.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "services/ads/IronSourceBehaviour.h"
#include "services/sdk/IronSource.h"

#include <utility>

namespace Orvex::Advertisement::IronSourcePlatform {
namespace {

namespace Trace = Core::Logging::Trace;
using Sdk::IronSource;

constexpr std::string_view Tag = "IronSourceAdvertisement";

/// Logs each call of `source` with its arguments, and forwards it to `target` if there is one.
template <class... Arguments>
Engine::Subscription LogAndForward(
    Engine::Ref<Engine::Object> platform, Engine::Signal<Arguments...>& source, const std::string& message,
    const Engine::Signal<>* target = nullptr) {
    return source.Subscribe(platform, [message, target](Arguments... arguments) {
        if (Trace::IsLevelEnabled(Core::Logging::LogLevel::Verbose)) {
            Trace::Verbose(Tag, Engine::Format("Event: " + message, arguments...));
        }
        if (target) (*target)();
    });
}

}  // namespace

Engine::Task<> IronSourceAdvertisement::InitializeAsync(Engine::CancellationToken) {
    return Initialize(std::string(Tag), [this] { return StartNetworkAsync(); });
}

Engine::Task<> IronSourceAdvertisement::StartNetworkAsync() {
    auto& network = IronSource::Instance();
    IronSourceBehaviour::Initialize();
    const auto completed = Engine::Next(network.initializationCompleted);
    ListenToVideos();
    network.ValidateIntegration();
    const auto settings = IronSourceAdvertisementSettings::Singleton();
    if (settings->AppId().empty()) Trace::Debug(Tag, "The debug application key is used.");
    network.SetAdaptersDebug(settings->Debug());
    network.Init(settings->AppId().empty() ? settings->DebugKey() : settings->AppId(), {IronSource::RewardedVideo});
    co_await completed;
    Trace::Debug(Tag, "Platform has been initialized.");
}

void IronSourceAdvertisement::ListenToVideos() {
    // A failed start may have left some.
    for (auto& subscription : std::exchange(subscriptions, {})) subscription.Dispose();
    auto& video = IronSource::Instance().video;
    subscriptions = {
        LogAndForward(this, video.adAvailable, "AdAvailable\n{0}", &available),
        LogAndForward(this, video.adClicked, "AdClicked - {0}\n{1}"),
        LogAndForward(this, video.adClosed, "AdClosed\n{0}"),
        LogAndForward(this, video.adLoadFailed, "AdLoadFailed\n{0}"),
        LogAndForward(this, video.adOpened, "AdOpened\n{0}"),
        LogAndForward(this, video.adReady, "AdReady\n{0}", &ready),
        LogAndForward(this, video.adRewarded, "AdRewarded - {0}\n{1}", &rewarded),
        LogAndForward(this, video.adShowFailed, "AdShowFailed - {0}\n{1}", &showFailed),
        LogAndForward(this, video.adUnavailable, "AdUnavailable"),
    };
}

bool IronSourceAdvertisement::IsRewardedVideoAvailable() const {
    return IsInitialized() && IronSource::Instance().IsRewardedVideoAvailable();
}

void IronSourceAdvertisement::ShowRewardedVideo() {
    if (!IsRewardedVideoAvailable()) return Trace::Warning(Tag, "RewardedVideo is not available.");
    IronSource::Instance().ShowRewardedVideo();
}

Engine::Task<> IronSourceAdvertisement::SetUserIdAsync(std::string userId) {
    co_await Core::WaitInitializationAsync(Engine::Ref<Core::IInitializableInstance>(this));
    IronSource::Instance().SetUserId(userId);
}

}  // namespace Orvex::Advertisement::IronSourcePlatform
