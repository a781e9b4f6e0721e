/*
 * Imitates an advertising network on the desktop with a single video that is always the same. Init
 * makes the video available one frame later, and ShowRewardedVideo opens a mock view and reports
 * its course. Both start tasks on the player, which sends its results through the signals of the
 * service that owns it. Availability therefore depends on Init having been called and a frame
 * having passed.
 */
#include "services/sdk/IronSource.h"

#include "engine/objects/Own.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "services/ads/MockAdvertisementView.h"
#include "services/sdk/Journal.h"

namespace Sdk {
namespace {

using Orvex::Advertisement::MockPlatform::MockAdvertisementView;

const std::string Video = "local video";
const std::string Placement = "local place";
const IronSource::ImpressionData Impression{"local", "rewarded_video", "duck", 0.002};

/// Plays the only video. It is an `Object`, so that its tasks end with it.
class VideoPlayer final : public Engine::Object {
public:
    explicit VideoPlayer(IronSource& network) : network(network) {}

    bool IsStarted() const { return isStarted; }

    Engine::Task<> StartAsync() {
        co_await Engine::NextFrame();
        // Set before the signals go out, so that a handler which asks for availability already
        // gets true.
        isStarted = true;
        network.initializationCompleted();
        network.video.adAvailable(Video);
        network.video.adReady(Video);
    }

    Engine::Task<> ShowAsync() {
        // A second request while a video is playing ends here without any signal.
        if (std::exchange(isPlaying, true)) co_return;
        co_await Engine::NextFrame();
        const auto view = MockAdvertisementView::Open();
        view->Rewarded().Subscribe(this, [this] { network.video.adRewarded(Placement, Video); });
        network.video.adOpened(Video);
        network.impressionDataReady(&Impression);
        // The view may disappear without being closed first, so a null view ends the wait too.
        co_await Engine::Until([view] { return !view || !view->IsOpen(); });
        // Cleared before adClosed, so that a handler of that signal can show the next video at
        // once.
        isPlaying = false;
        network.video.adClosed(Video);
    }

private:
    IronSource& network;
    bool isStarted = false;
    bool isPlaying = false;
};

class LocalIronSource final : public IronSource {
public:
    void ValidateIntegration() override {}
    void SetAdaptersDebug(bool) override {}
    void Init(const std::string&, const std::vector<std::string>&) override { player->StartAsync().Forget(); }
    void SetUserId(const std::string& id) override { Journal::WriteUserId("ironSource", id); }
    bool IsRewardedVideoAvailable() const override { return player->IsStarted(); }
    void ShowRewardedVideo() override { player->ShowAsync().Forget(); }
    void OnApplicationPause(bool) override {}

private:
    Engine::Own<VideoPlayer> player = Engine::Make<VideoPlayer>(*this);
};

}  // namespace

std::string IronSource::ImpressionData::ToString() const {
    // Revenue that is missing prints as 0, just like revenue of zero.
    return Engine::Format(
        "adNetwork={0}, adUnit={1}, instanceName={2}, revenue={3}", adNetwork, adUnit, instanceName,
        revenue.value_or(0));
}

std::unique_ptr<IronSource> IronSource::MakeLocal() { return std::make_unique<LocalIronSource>(); }

}  // namespace Sdk
