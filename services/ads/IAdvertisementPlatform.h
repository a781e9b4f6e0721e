#pragma once

#include "framework/core/IInitializableInstance.h"

#include <string>

namespace Orvex::Advertisement {

/// An advertising network that shows rewarded videos, one at a time.
class IAdvertisementPlatform : public virtual Core::IInitializableInstance {
public:
    /// The network has a video.
    virtual Engine::Signal<>& RewardedVideoAvailable() = 0;
    /// A video has been loaded.
    virtual Engine::Signal<>& RewardedVideoReady() = 0;
    /// The player has watched enough of the video to earn the reward.
    virtual Engine::Signal<>& RewardedVideoRewarded() = 0;
    virtual Engine::Signal<>& RewardedVideoShowFailed() = 0;

    virtual void SetUserId(const std::string& userId) = 0;
    virtual bool IsRewardedVideoAvailable() const = 0;
    virtual Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) = 0;
    virtual void ShowRewardedVideo() = 0;
};

}  // namespace Orvex::Advertisement
