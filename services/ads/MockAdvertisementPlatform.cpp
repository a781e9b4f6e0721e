#include "services/ads/MockAdvertisementPlatform.h"

#include "engine/tasks/Waits.h"

namespace Orvex::Advertisement::MockPlatform {

Engine::Task<> MockAdvertisementPlatform::InitializeAsync(Engine::CancellationToken) {
    co_await Initialize("MockAdvertisementPlatform", [] { return Engine::NextFrame(); });
    available();
    ready();
}

bool MockAdvertisementPlatform::IsRewardedVideoAvailable() const {
    return IsInitialized() && MockAdvertisementPlatformSettings::Singleton()->IsRewardedVideoAvailable();
}

void MockAdvertisementPlatform::ShowRewardedVideo() {
    if (view && view->IsOpen()) return;
    view = MockAdvertisementView::Open();
    view->Rewarded().Subscribe(this, [this] {
        view = {};
        rewarded();
    });
}

}  // namespace Orvex::Advertisement::MockPlatform
