#include "services/ads/AdvertisementService.h"

#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"

#include <utility>

namespace Orvex::Advertisement {
namespace {

namespace Trace = Core::Logging::Trace;

constexpr std::string_view Tag = "AdvertisementService";

/// Calls all subscribers even if one throws, so that the player doesn't lose a reward.
template <class Event>
void Publish(const Event& event) {
    EventRouting::EventRouter::Singleton()->PublishNoThrow(event);
}

}  // namespace

Engine::Task<> AdvertisementService::StartAsync(
    std::string name, MakePlatform makePlatform, Engine::CancellationToken token) {
    return Initialize(std::string(Tag), [this, name, makePlatform, token] {
        try {
            platform = makePlatform();
        } catch (const std::exception& failure) {
            throw Core::InitializationFailedException(
                "AdvertisementService: Platform \"" + name + "\" creation is failed. " + failure.what());
        }
        Trace::Debug(Tag, "Platform \"" + name + "\" is registered.");
        ListenToPlatform();
        return platform->InitializeAsync(token);
    });
}

void AdvertisementService::ListenToPlatform() {
    platform->RewardedVideoAvailable().Subscribe(this, [] { Publish(RewardedVideoAvailableEvent()); });
    platform->RewardedVideoReady().Subscribe(this, [] { Publish(RewardedVideoReadyEvent()); });
    platform->RewardedVideoRewarded().Subscribe(
        this, [this] { Publish(RewardedVideoRewardedEvent{currentPlacement, currentPayouts}); });
    platform->RewardedVideoShowFailed().Subscribe(
        this, [this] { Publish(RewardedVideoShowFailedEvent{currentPlacement}); });
}

void AdvertisementService::ShowRewardedVideo(std::string placement, std::vector<Wallet::Payout> payouts) {
    if (!platform) return Trace::Fatal(Tag, "Platform is not registered.");
    if (!platform->IsRewardedVideoAvailable()) {
        Trace::Warning(Tag, "RewardedVideo is not available. Placement: " + placement + ".");
        return Publish(RewardedVideoNotAvailableEvent{std::move(placement)});
    }
    currentPlacement = std::move(placement);
    currentPayouts = std::move(payouts);
    platform->ShowRewardedVideo();
}

Engine::Task<> AdvertisementService::SetUserIdAsync(std::string userId) {
    co_await Core::WaitInitializationAsync(Engine::Ref<Core::IInitializableInstance>(this));
    platform->SetUserId(userId);
}

}  // namespace Orvex::Advertisement
