#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/ads/IAdvertisementPlatform.h"

namespace Orvex::Advertisement {

/// Base of the platforms: implements their signals.
class AdvertisementPlatform : public Core::InitializableInstance, public IAdvertisementPlatform {
public:
    Engine::Signal<>& RewardedVideoAvailable() override { return available; }
    Engine::Signal<>& RewardedVideoReady() override { return ready; }
    Engine::Signal<>& RewardedVideoRewarded() override { return rewarded; }
    Engine::Signal<>& RewardedVideoShowFailed() override { return showFailed; }

protected:
    Engine::Signal<> available;
    Engine::Signal<> ready;
    Engine::Signal<> rewarded;
    Engine::Signal<> showFailed;
};

}  // namespace Orvex::Advertisement
