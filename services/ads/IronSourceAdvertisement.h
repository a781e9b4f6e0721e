#pragma once

#include "engine/objects/Subscription.h"
#include "framework/core/PackageSettings.h"
#include "services/ads/AdvertisementPlatform.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Advertisement::IronSourcePlatform {

class IronSourceAdvertisementSettings final : public Core::PackageSettings<IronSourceAdvertisementSettings> {
public:
    const std::string& AppId() const { return appId; }
    bool Debug() const { return debug; }
    /// Used while `AppId` is empty.
    const std::string& DebugKey() const { return DebugAppKey; }

private:
    std::string appId;
    std::string instanceId;
    bool debug = false;
    std::string DebugAppKey;

    BOOST_DESCRIBE_CLASS(
        IronSourceAdvertisementSettings, (Engine::Asset), (), (), (appId, instanceId, debug, DebugAppKey))
};

/// The network that provides the game's rewarded videos.
class IronSourceAdvertisement final : public AdvertisementPlatform {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void SetUserId(const std::string& userId) override { SetUserIdAsync(userId).Forget(); }
    bool IsRewardedVideoAvailable() const override;
    void ShowRewardedVideo() override;

private:
    Engine::Task<> StartNetworkAsync();
    void ListenToVideos();
    Engine::Task<> SetUserIdAsync(std::string userId);

    std::vector<Engine::Subscription> subscriptions;
};

}  // namespace Orvex::Advertisement::IronSourcePlatform
