/*
 * Plays rewarded videos through the advertisement service and compares what the game is told with
 * what should have happened. The fixture turns the service's events and opened links into lines of
 * one list, so their order is checked too, while paid impressions are counted from the journal
 * that the analytics write. Time passes in small frames, and clicks and keys are posted as input.
 * The last test replaces the ad network by one that writes its calls into the same list.
 */
#include "engine/words/Links.h"
#include "framework/audio/Melodane.h"
#include "services/adapters/FirebaseAdapter.h"
#include "services/ads/AdvertisementService.h"
#include "services/ads/AnalyticsBridge.h"
#include "services/ads/IronSourceAdvertisement.h"
#include "services/ads/MockAdvertisementPlatform.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/sdk/IronSource.h"
#include "services/sdk/Journal.h"
#include "start/Start.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestPointer.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::Advertisement {
namespace {

using Engine::TestPointer::Click;
using Engine::TestPointer::Find;
using Sdk::IronSource;
using testing::Contains;
using testing::HasSubstr;

using Strings = std::vector<std::string>;

/// Runs the service with its platforms, the local ad network and the game's own advertisement.
class AdvertisementTest : public ServicesTest {
protected:
    AdvertisementTest() {
        content.clear();
        Tessaril::RegisterClasses();
        StartProgram();
    }

    // Runs once for the fixture and again for each case of the first test, so it repeats the
    // subscriptions that belong to one run of the program.
    void StartProgram() {
        ServicesTest::StartProgram();
        using namespace Adapters;
        AdaptersService::Singleton()->InitializeAdapterAsync<Firebase::FirebaseAdapter>().Forget();
        Analytics::AnalyticsService::Singleton()
            ->InitializePlatformAsync<Analytics::Firebase::FirebaseAnalytics>()
            .Forget();
        Engine::Links::SetOpener([this](const std::string& address) { events.push_back("opened " + address); });
        // Connects the paid impressions of the network to analytics; the impressions counted by
        // the tests depend on it.
        IronSourcePlatform::AnalyticsBridge::Install();
        Subscribe<RewardedVideoAvailableEvent>([this] { events.emplace_back("available"); });
        Subscribe<RewardedVideoReadyEvent>([this] { events.emplace_back("ready"); });
        Subscribe<RewardedVideoRewardedEvent>([this](const RewardedVideoRewardedEvent& event) {
            // A reward is one line with its placement, followed by a line for each payout, such as
            // `5 Currency/Hard`.
            events.push_back("rewarded " + event.Placement);
            for (const auto& payout : event.Payouts) {
                events.push_back(Engine::Format("{0} {1}", payout.Quantity, payout.ValuableId.Id()));
            }
        });
        Subscribe<RewardedVideoShowFailedEvent>(
            [this](const RewardedVideoShowFailedEvent& event) { events.push_back("failed " + event.Placement); });
        Subscribe<RewardedVideoNotAvailableEvent>(
            [this](const RewardedVideoNotAvailableEvent& event) { events.push_back("none for " + event.Placement); });
    }
    // Waits until the platform has started, so a video can be asked for right after this call.
    template <class Platform>
    void StartWith() {
        Await(service()->InitializeAsync<Platform>());
    }
    static Engine::Ref<AdvertisementService> service() { return AdvertisementService::Singleton(); }
    // Passes the time in steps of 0.1 seconds instead of one long frame, so that timers and input
    // are handled along the way.
    void Wait(double seconds) {
        for (double time = 0; time < seconds; time += 0.1) Frame(0.1);
    }
    /// Counts the paid impressions that analytics have received.
    static int CountImpressions() {
        int count = 0;
        for (const auto& line : Sdk::Journal::Singleton()->Lines()) {
            // Adds 1 for a line that has both the event's name and the expected revenue, and 0 for
            // others.
            count += line.find("ad_impression") != line.npos && line.find("\"value\":0.002") != line.npos;
        }
        return count;
    }

    // Shared by the subscriptions, the link opener and the test network, so that one comparison
    // covers the order among them.
    Strings events;
    const Engine::LogCapture log;
};

TEST_F(AdvertisementTest, EveryRequestEndsWithItsEvent) {
    const auto showVideo = [] { service()->ShowRewardedVideo("shop", {{"Currency/Hard", 5}}); };
    struct Case {
        std::string name;
        std::function<void()> act;
        // The events after the request; those of the start are taken out of the list before.
        Strings expected;
        int impressions = 0;
    };
    const std::vector<Case> cases{
        {"seen to the end",
         [&] {
             showVideo();
             Wait(4.5);
             Click("close-button");
         },
         {"rewarded shop", "5 Currency/Hard"},
         1},
        {"the cross comes to life after four seconds",
         [&] {
             showVideo();
             // The click comes too early and does nothing. The impression is counted all the same,
             // since it doesn't depend on the reward.
             Wait(3.5);
             Click("close-button");
         },
         {},
         1},
        {"the back key is held: paid once",
         [&] {
             showVideo();
             Wait(4.5);
             // One real press and two repeats, as a held key sends them. The video must be closed
             // and paid for by the first alone.
             for (const bool isRepeated : {false, true, true}) {
                 Engine::Input::Post(Engine::KeyPressed{.key = Engine::KeyCode::Escape, .isRepeated = isRepeated});
             }
             Wait(0.1);
         },
         {"rewarded shop", "5 Currency/Hard"},
         1},
        {"left for the advertiser's page",
         [&] {
             showVideo();
             Wait(4.5);
             // Leaving by this button opens the page but gives no reward, and none follows in the
             // next five seconds.
             Click("install-button");
             Wait(5);
         },
         {"opened https://example.org/"},
         1},
        {"asked twice: one video, paid for the second placement",
         [&] {
             showVideo();
             // A request during a video starts no second one but replaces the placement, so
             // `chest`, asked for last, is rewarded. It replaces the payouts as well: `chest` has
             // none, so the five of `shop` are not paid.
             service()->ShowRewardedVideo("quests");
             Wait(1);
             service()->ShowRewardedVideo("chest");
             // With the second before it this makes five seconds since the first request, so the
             // cross works. Had the later request restarted the video, the click would come about
             // when the cross appears.
             Wait(4);
             Click("close-button");
             Wait(5);
             // No further video was waiting: long after the first was closed there is no cross to
             // be found.
             EXPECT_THROW(Find("close-button"), std::runtime_error);
         },
         {"rewarded chest"},
         1},
        {"the network fails",
         [&] {
             showVideo();
             // The failure is raised by hand, straight after the request and before another frame
             // runs, so no impression is counted.
             IronSource::Instance().video.adShowFailed("no connection", "duck");
         },
         {"failed shop"}},
    };
    for (const auto& [name, act, expected, impressions] : cases) {
        // Each case gets a new run of the program, so neither a video nor counted impressions
        // carry over from the case before.
        EndProgram();
        StartProgram();
        StartWith<IronSourcePlatform::IronSourceAdvertisement>();
        // Takes the events of the start out of the list, leaving it empty for those of the case.
        EXPECT_EQ(std::exchange(events, {}), (Strings{"available", "ready"})) << name;
        act();
        EXPECT_EQ(events, expected) << name;
        EXPECT_EQ(CountImpressions(), impressions) << name;
        events.clear();
    }
}

TEST_F(AdvertisementTest, ARequestWithoutAVideoIsReported) {
    // Without a platform the request is just logged. It raises no event, so `too early` is missing
    // from the list at the end.
    service()->ShowRewardedVideo("too early");
    EXPECT_THAT(log.Texts(), Contains(HasSubstr("Platform is not registered.")));

    // The start is not awaited yet, so the next request meets a platform that is registered but
    // not ready, and is answered with an event.
    const auto start = service()->InitializeAsync<MockPlatform::MockAdvertisementPlatform>();
    EXPECT_FALSE(service()->IsRewardedVideoAvailable());
    service()->ShowRewardedVideo("still early");
    Await(start);
    const auto settings = MockPlatform::MockAdvertisementPlatformSettings::Singleton();
    Engine::SetField(*settings, "isRewardedVideoAvailable", false);
    service()->ShowRewardedVideo("none left");
    // Switching the videos on again raises no second `available`, but the next request succeeds.
    Engine::SetField(*settings, "isRewardedVideoAvailable", true);
    service()->ShowRewardedVideo("one more");
    Wait(4.5);
    // Escape closes the video like the cross, and again after more than four seconds.
    Engine::TestPointer::Send(Engine::KeyPressed{Engine::KeyCode::Escape});
    EXPECT_EQ(
        events, (Strings{"none for still early", "available", "ready", "none for none left", "rewarded one more"}));
}

TEST_F(AdvertisementTest, TheGameIsSilentDuringAVideo) {
    Await(MelodaneSystem::Melodane::Singleton()->InitializeAsync());
    StartWith<IronSourcePlatform::IronSourceAdvertisement>();
    const auto music = Engine::Assets::Load<Engine::AudioMixerGroup>("Audio/Music");
    // Kept to show that the old volume comes back, whatever it was.
    const float before = music->Gain();
    service()->ShowRewardedVideo("shop");
    Wait(1);
    EXPECT_EQ(music->Gain(), 0);
    // Leaving for the advertiser ends the video too, so the sound must return without a reward.
    Click("install-button");
    Wait(0.1);
    EXPECT_EQ(music->Gain(), before);
}

/// An ad network that records its calls, and starts when the test says so.
class TestNetwork final : public IronSource {
public:
    // Keeps a reference to the fixture's list, so the calls it receives stand in one order with
    // the service's events.
    explicit TestNetwork(Strings& events) : events(events) {}

    void ValidateIntegration() override {}
    void SetAdaptersDebug(bool) override {}
    void Init(const std::string& appKey, const std::vector<std::string>& adUnits) override {
        // Expects at least one ad unit, since `at` throws on an empty list.
        events.push_back("init " + appKey + " " + adUnits.at(0));
    }
    void SetUserId(const std::string& id) override { events.push_back("user " + id); }
    // Claims a video even before it has started, so a refusal can come from the service alone.
    bool IsRewardedVideoAvailable() const override { return true; }
    void ShowRewardedVideo() override { events.emplace_back("show"); }
    void OnApplicationPause(bool isPaused) override { events.emplace_back(isPaused ? "pause" : "resume"); }

private:
    Strings& events;
};

TEST_F(AdvertisementTest, TheNetworkIsToldOfThePlayerAndOfPauses) {
    // Must be set before the platform starts, so that the platform talks to this network from its
    // first call.
    IronSource::SetInstance(std::make_unique<TestNetwork>(events));
    const auto start = service()->InitializeAsync<IronSourcePlatform::IronSourceAdvertisement>();
    // Given while the network is still starting. The expected list has `init` first and the player
    // after it.
    service()->SetUserId("somebody");
    Wait(0.1);
    EXPECT_FALSE(service()->IsRewardedVideoAvailable());  // although the network has one
    // The test reports the end of the start in the network's place; until then the service offers
    // no video.
    IronSource::Instance().initializationCompleted();
    EXPECT_TRUE(service()->IsRewardedVideoAvailable());
    Wait(0.1);
    // A window without a size counts as a pause, and restoring the size ends it. Each is reported
    // once, although several frames pass in between.
    Engine::Screen::SetWindowSize({0, 0});
    Wait(0.3);
    Engine::Screen::SetWindowSize(Engine::Screen::ReferenceSize);
    Wait(0.3);
    EXPECT_EQ(events, (Strings{"init 0badcafe REWARDED_VIDEO", "user somebody", "pause", "resume"}));
}

}  // namespace
}  // namespace Orvex::Advertisement
