#pragma once

#include "framework/core/PackageSettings.h"
#include "services/ads/AdvertisementPlatform.h"
#include "services/ads/MockAdvertisementView.h"

#include <boost/describe/class.hpp>

namespace Orvex::Advertisement::MockPlatform {

class MockAdvertisementPlatformSettings final : public Core::PackageSettings<MockAdvertisementPlatformSettings> {
public:
    bool IsRewardedVideoAvailable() const { return isRewardedVideoAvailable; }

private:
    bool isRewardedVideoAvailable = true;

    BOOST_DESCRIBE_CLASS(MockAdvertisementPlatformSettings, (Engine::Asset), (), (), (isRewardedVideoAvailable))
};

/// Shows a made-up advertisement and needs no network. `ServicesInstaller` may start it in the network's place.
class MockAdvertisementPlatform final : public AdvertisementPlatform {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void SetUserId(const std::string&) override {}
    bool IsRewardedVideoAvailable() const override;
    void ShowRewardedVideo() override;

private:
    Engine::Ref<MockAdvertisementView> view;  // the present one
};

}  // namespace Orvex::Advertisement::MockPlatform
