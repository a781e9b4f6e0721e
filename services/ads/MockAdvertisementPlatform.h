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

/// Shows a mock advertisement, without a network. `ServicesInstaller` can start it in place of the real platform.
class MockAdvertisementPlatform final : public AdvertisementPlatform {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void SetUserId(const std::string&) override {}
    bool IsRewardedVideoAvailable() const override;
    void ShowRewardedVideo() override;

private:
    Engine::Ref<MockAdvertisementView> view;  // the one being shown, if any
};

}  // namespace Orvex::Advertisement::MockPlatform
