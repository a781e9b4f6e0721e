#pragma once

#include "engine/objects/Own.h"
#include "engine/values/NameOf.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "services/ads/AdvertisementEvents.h"
#include "services/ads/IAdvertisementPlatform.h"

#include <concepts>
#include <string>
#include <vector>

namespace Orvex::Advertisement {

/// Shows rewarded videos on one platform and tells by `AdvertisementEvents.h` what has become of them. It grants
/// nothing itself.
class AdvertisementService final : public Core::InitializableInstance, public Core::SingletonOf<AdvertisementService> {
public:
    template <std::derived_from<IAdvertisementPlatform> Platform>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return StartAsync(
            std::string(Engine::NameOf<Platform>()),
            [] { return Engine::Own<IAdvertisementPlatform>(Engine::Make<Platform>()); }, token);
    }

    /// May be asked at any time.
    bool IsRewardedVideoAvailable() const { return platform && platform->IsRewardedVideoAvailable(); }
    /// What comes of it arrives as an event, in a later frame unless there is no video.
    void ShowRewardedVideo(std::string placement, std::vector<Wallet::Payout> payouts = {});

    /// Once the service has started.
    void SetUserId(std::string userId) { SetUserIdAsync(std::move(userId)).Forget(); }

private:
    using MakePlatform = Engine::Own<IAdvertisementPlatform> (*)();

    Engine::Task<> StartAsync(std::string name, MakePlatform make, Engine::CancellationToken token);
    void ListenToPlatform();
    Engine::Task<> SetUserIdAsync(std::string userId);

    Engine::Own<IAdvertisementPlatform> platform;
    // Of the video that was asked for last.
    std::string currentPlacement;
    std::vector<Wallet::Payout> currentPayouts;
};

}  // namespace Orvex::Advertisement
