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

/// Shows rewarded videos on one platform and publishes the results as events (`AdvertisementEvents.h`). It grants no
/// rewards itself.
class AdvertisementService final : public Core::InitializableInstance, public Core::SingletonOf<AdvertisementService> {
public:
    template <std::derived_from<IAdvertisementPlatform> Platform>
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) {
        return StartAsync(
            std::string(Engine::NameOf<Platform>()),
            [] { return Engine::Own<IAdvertisementPlatform>(Engine::Make<Platform>()); }, token);
    }

    /// Can be called at any time; false until the service is initialised.
    bool IsRewardedVideoAvailable() const { return platform && platform->IsRewardedVideoAvailable(); }
    /// The result arrives as an event: in a later frame, or at once if there is no video.
    void ShowRewardedVideo(std::string placement, std::vector<Wallet::Payout> payouts = {});

    /// Takes effect once the service is initialised.
    void SetUserId(std::string userId) { SetUserIdAsync(std::move(userId)).Forget(); }

private:
    using MakePlatform = Engine::Own<IAdvertisementPlatform> (*)();

    Engine::Task<> StartAsync(std::string name, MakePlatform makePlatform, Engine::CancellationToken token);
    void ListenToPlatform();
    Engine::Task<> SetUserIdAsync(std::string userId);

    Engine::Own<IAdvertisementPlatform> platform;
    // Of the video that was requested last.
    std::string currentPlacement;
    std::vector<Wallet::Payout> currentPayouts;
};

}  // namespace Orvex::Advertisement
