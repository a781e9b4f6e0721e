/*
 * Checks what analytics platforms receive when the game reports players, properties and events.
 * The fixture starts the service with a Firebase that records its calls and answers its start a
 * frame late, which leaves a time in which calls have to wait. The tests cover that queue, the
 * limits on names and values, a platform that fails beside one that works, and missing settings.
 * Whoever starts Firebase here must run two frames before expecting anything from it.
 */
#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"
#include "services/analytics/StelarAnalytics.h"
#include "services/sdk/Stelar.h"
#include "tests/framework/ServicesTest.h"

#include <limits>

namespace Orvex::Analytics {
namespace {

using Adapters::AdaptersService;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

using Parameters = std::vector<Sdk::Firebase::Parameter>;

// Belongs to the fixture, while the recording Firebase is handed over to the SDK, so the tests can
// read the calls without access to that object.
struct Received {
    std::vector<std::string> calls;
    std::vector<std::pair<std::string, Parameters>> events;
};

class TestFirebase final : public Sdk::Firebase {
public:
    TestFirebase(Received& received, Sdk::DependencyStatus status) : received(received), status(status) {}

    Engine::Task<Sdk::DependencyStatus> CheckAndFixDependenciesAsync() override { return Answer(status); }
    void SetUserId(const std::string& id) override { received.calls.push_back("user " + id); }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        received.calls.push_back(name + "=" + value);
    }
    void LogEvent(const std::string& name, const Parameters& parameters) override {
        received.events.emplace_back(name, parameters);
    }

private:
    // Static, with the status passed by value: the coroutine keeps its own copy while it waits for
    // the next frame and doesn't need the object.
    static Engine::Task<Sdk::DependencyStatus> Answer(Sdk::DependencyStatus status) {
        co_await Engine::NextFrame();
        co_return status;
    }

    Received& received;
    Sdk::DependencyStatus status;
};

class AnalyticsTest : public Orvex::ServicesTest {
protected:
    AnalyticsTest() {
        StartProgram();
        service = AnalyticsService::Singleton();
    }

    // The instance is set first, because the adapter and the platform use it as they start.
    // Neither start is awaited, so the caller decides when frames run.
    void StartFirebase(Sdk::DependencyStatus status = Sdk::DependencyStatus::Available) {
        Sdk::Firebase::SetInstance(std::make_unique<TestFirebase>(received, status));
        AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Firebase::FirebaseAdapter>().Forget();
        service->InitializePlatformAsync<Firebase::FirebaseAnalytics>().Forget();
    }
    // Returns the parameters of the last event received, so the event must be accepted: if it were
    // dropped, this would return those of an earlier one.
    Parameters TrackAndGetParameters(const AnalyticsParams& parameters) {
        service->TrackEvent("an_event", parameters);
        return received.events.back().second;
    }

    Received received;
    Engine::Ref<AnalyticsService> service;
    const Engine::LogCapture errors;
};

TEST_F(AnalyticsTest, CallsAreQueuedInOrderUntilThePlatformHasStarted) {
    StartFirebase();
    // Both ids must arrive, in the order of the calls and with the property between them, so the
    // queue may not merge the two.
    service->SetUserId("older");
    service->SetUserProperty("might", 12);
    service->SetUserId("newer");
    EXPECT_THAT(received.calls, IsEmpty());
    Engine::RunFrame();
    Engine::RunFrame();
    EXPECT_THAT(received.calls, ElementsAre("user older", "might=12", "user newer"));
}

TEST_F(AnalyticsTest, AStrictPlatformReceivesOnlyWhatItAccepts) {
    StartFirebase();
    Engine::RunFrame();
    Engine::RunFrame();
    enum class Kind { Third = 3 };
    // 101 letters of two bytes each are 202 bytes. The expected text has 200 bytes, which is 100
    // whole letters, so the cut doesn't split one.
    const std::string umlauts = [] {
        std::string text;
        for (int i = 0; i < 101; ++i) text += "ä";
        return text;
    }();
    // Names that are empty, have one letter or begin with an underscore or `ga_` lose their
    // parameter, but the event is still sent. Enums arrive as integers, `true` as `True` and a
    // missing value as an empty text. The name of 41 letters is cut to 40 instead of being
    // dropped.
    EXPECT_EQ(
        TrackAndGetParameters(
            {{"whole", 3},
             {"_bad", 1},
             {"x", 1},
             {"ga_mine", 1},
             {"", 1},
             {"kind", Kind::Third},
             {"half", 2.5f},
             {"yes", true},
             {"nothing", {}},
             {std::string(41, 'n'), "cut"},
             {"long", umlauts}}),
        (Parameters{
            {"whole", std::int64_t{3}},
            {"kind", std::int64_t{3}},
            {"half", 2.5},
            {"yes", "True"},
            {"nothing", ""},
            {std::string(40, 'n'), "cut"},
            {"long", umlauts.substr(0, 200)}}));

    // The refused name comes first and must not use up a place: of the 26 good ones 25 are sent,
    // and if it counted there would be 24.
    AnalyticsParams many({{"_skipped", 0}});
    for (int i = 0; i < 26; ++i) many.Set("p" + std::to_string(i), i);
    EXPECT_THAT(TrackAndGetParameters(many), SizeIs(25));

    const auto before = received.events.size();
    // A bad event name drops the whole event, and so does a number too large for a signed 64-bit
    // integer. Hence the number of events stays the same.
    for (const auto* name : {"", "a", "1st", "with space", "firebase_x", "google_x", "ga_x"}) service->TrackEvent(name);
    service->TrackEvent("too_large", {{"value", std::numeric_limits<std::uint64_t>::max()}});
    EXPECT_THAT(received.events, SizeIs(before));
    // A name that is merely too long is shortened to 40 letters, and its event is sent.
    service->TrackEvent(std::string(41, 'e'));
    EXPECT_EQ(received.events.back().first, std::string(40, 'e'));
}

TEST_F(AnalyticsTest, AFailingPlatformLeavesTheOthersWorking) {
    // Reports itself as initialized from the beginning, so this platform can start while Firebase
    // fails, and keeps the events it is given.
    class Recorder final : public Sdk::Stelar {
    public:
        explicit Recorder(std::vector<CustomEvent>& events) : events(events) {}
        Engine::Task<> InitializeAsync() override { return {}; }
        Sdk::StelarState State() const override { return Sdk::StelarState::Initialized; }
        void SetExternalUserId(const std::string&) override {}
        void StartDataCollection() override {}
        void RecordEvent(const CustomEvent& event) override { events.push_back(event); }

    private:
        std::vector<CustomEvent>& events;
    };
    std::vector<Sdk::Stelar::CustomEvent> recorded;
    Sdk::Stelar::SetInstance(std::make_unique<Recorder>(recorded));

    // Firebase answers that it is unavailable, so its platform never starts, and the event below
    // must reach just the other one.
    StartFirebase(Sdk::DependencyStatus::UnavailableUpdating);
    AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Stelar::StelarAdapter>().Forget();
    service->InitializePlatformAsync<Stelar::StelarAnalytics>().Forget();
    Engine::RunFrame();
    Engine::RunFrame();
    service->TrackEvent("level_up", {{"id", 5}, {"none", {}}});
    EXPECT_THAT(received.events, IsEmpty());
    ASSERT_THAT(recorded, SizeIs(1));
    // This platform gets names with a prefix and values as text. A missing value stays missing,
    // unlike the empty text that Firebase gets.
    EXPECT_EQ(recorded[0].parameters[0].first, "orvex_id");
    EXPECT_EQ(recorded[0].parameters[0].second, "5");
    EXPECT_EQ(recorded[0].parameters[1].second, std::nullopt);
    EXPECT_THAT(
        errors.Texts(), testing::Contains(HasSubstr("FirebaseAdapter: Could not resolve all Firebase dependencies, "
                                                    "Status=UnavailableUpdating")));

    // A second registration is refused, even though the first one came about through the start
    // above.
    EXPECT_THROW(service->RegisterPlatform<Stelar::StelarAnalytics>(), AnalyticsPlatformAlreadyRegisteredException);
    // No test step has started this adapter, and asking for it gives null instead of an exception.
    EXPECT_EQ(AdaptersService::Singleton()->GetAdapter<Adapters::Nuvra::NuvraAdapter>(), nullptr);
}

TEST_F(AnalyticsTest, MissingAttributionSettingsAreOnlyLogged) {
    // The fixture writes no such settings. Installing the bridge must then go on, with a log entry
    // that names what is missing.
    EXPECT_NO_THROW(Nuvra::AppsFlyer::NuvraAppsFlyerBridge::Install());
    EXPECT_THAT(errors.Texts(), testing::Contains(HasSubstr("NuvraAppsFlyerAnalyticsSettings")));
}

TEST(ExternalSettings, KeepTheirKeyOutOfTheLog) {
    const Sdk::NuvraAppsFlyerParams settings("the-key", "the-app");
    // The app stays readable in the text, so a log line still tells which settings it is about.
    EXPECT_THAT(settings.ToString(), HasSubstr("the-app"));
    EXPECT_THAT(settings.ToString(), testing::Not(HasSubstr("the-key")));
}

}  // namespace
}  // namespace Orvex::Analytics
