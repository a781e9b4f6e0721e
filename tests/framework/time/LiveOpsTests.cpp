#include "engine/fields/ClassInfo.h"
#include "engine/values/Random.h"
#include "framework/time/Horlan.h"
#include "framework/time/HorlanExtensions.h"
#include "framework/time/LiveOpsScheduler.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::HorlanLoop::LiveOps {
namespace {

using Strings = std::vector<std::string>;

/// Opens for a day, two days after the last window has closed.
class EveryThirdDay final : public LiveOpsTrigger {
protected:
    void Setup() override {
        const auto scheduler = LiveOpsScheduler::Singleton();
        const auto* slot = scheduler->TryGetSlot(LiveOpsId());
        if (slot && slot->State != LiveOpsState::Completed) return;
        const auto start = slot ? slot->EndDateTime.AddDays(2) : Horlan::Singleton()->UtcNow();
        if (!scheduler->Schedule(LiveOpsId(), start, start.AddDays(1))) {
            const auto next = Horlan::Singleton()->UtcNow();
            scheduler->Schedule(LiveOpsId(), next, next.AddDays(1));
        }
    }
    BOOST_DESCRIBE_CLASS(EveryThirdDay, (LiveOpsTrigger), (), (), ())
};

class LiveOpsTest : public ServicesTest {
protected:
    LiveOpsTest() {
        Engine::Classes::Add<EveryThirdDay>();
        WriteConfig("LiveOps", R"({"type": "LiveOpsConfig", "triggers": []})");
    }

    void Start() {
        StartProgram();
        Await(Horlan::Singleton()->InitializeAsync());
        const auto record = [this](const char* word) {
            return [this, word](const auto& event) { announcements.push_back(event.LiveOpsId + " " + word); };
        };
        Subscribe<LiveOpsScheduledEvent>(record("scheduled"));
        Subscribe<LiveOpsStartedEvent>(record("started"));
        Subscribe<LiveOpsCompletedEvent>(record("completed"));
        Subscribe<LiveOpsCancelledEvent>(record("cancelled"));
        Subscribe<LiveOpsRemovedEvent>(record("removed"));
        Await(LiveOpsScheduler::Singleton()->InitializeAsync());
        ASSERT_TRUE(LiveOpsScheduler::Singleton()->IsInitialized());
    }
    Strings Take() { return std::exchange(announcements, {}); }

    Strings announcements;
};

TEST_F(LiveOpsTest, WindowsOpenAndCloseAsTheClockMoves) {
    Start();
    auto& scheduler = *LiveOpsScheduler::Singleton();
    EXPECT_FALSE(scheduler.Schedule("race", clock, clock));
    EXPECT_FALSE(scheduler.Schedule("race", clock.AddDays(-1), clock));
    EXPECT_TRUE(scheduler.Schedule("race", clock.AddHours(1), clock.AddHours(2)));
    EXPECT_TRUE(scheduler.Schedule("portal", clock.AddHours(1), clock.AddHours(2)));
    Frame();
    EXPECT_EQ(Take(), (Strings{"race scheduled", "portal scheduled"}));
    AddTimeOffset(*Horlan::Singleton(), Engine::TimeSpan(1, 0, 0));
    Frame();
    EXPECT_EQ(Take(), (Strings{"race started", "portal started"}));
    scheduler.Cancel("portal");
    scheduler.Complete("portal");
    EXPECT_EQ(Take(), Strings{"portal cancelled"});
    AddTimeOffset(*Horlan::Singleton(), Engine::TimeSpan::FromDays(7));
    Frame();
    Frame();
    EXPECT_EQ(Take(), Strings{"race completed"});
    EXPECT_EQ(scheduler.GetState("race"), LiveOpsState::Completed);
    scheduler.ClearAll();
    EXPECT_EQ(Take(), (Strings{"race removed", "portal removed"}));
    EXPECT_EQ(scheduler.GetState("race"), LiveOpsState::NonExists);
}

TEST_F(LiveOpsTest, WindowsThatPassedWhileTheProgramWasClosedEndAtTheNextStart) {
    Start();
    auto& scheduler = *LiveOpsScheduler::Singleton();
    scheduler.Schedule("missed", clock.AddHours(1), clock.AddHours(2));
    scheduler.Schedule("running", clock, clock.AddHours(2));
    Frame();
    Frame();
    EndProgram();
    Take();
    clock += Engine::TimeSpan::FromDays(1);
    Start();
    EXPECT_EQ(Take(), (Strings{"missed cancelled", "running completed"}));
}

TEST_F(LiveOpsTest, ListenersMayScheduleTheNextWindowDuringTheStep) {
    Start();
    auto& scheduler = *LiveOpsScheduler::Singleton();
    scheduler.Schedule("race", clock, clock.AddSeconds(1));
    Subscribe<LiveOpsCompletedEvent>([&](const LiveOpsCompletedEvent& event) {
        EXPECT_EQ(event.Slot.State, LiveOpsState::Started);
        scheduler.Schedule(event.LiveOpsId, clock, clock.AddDays(1));
    });
    Frame();
    Take();
    Frame(2);
    EXPECT_EQ(Take(), (Strings{"race scheduled", "race completed"}));
    EXPECT_EQ(scheduler.GetState("race"), LiveOpsState::Scheduled);
    Frame();
    EXPECT_EQ(Take(), Strings{"race started"});

    const Engine::LogCapture log;
    Subscribe<LiveOpsStartedEvent>([] { throw std::runtime_error("a listener fails"); });
    for (const char* id : {"a", "b"}) scheduler.Schedule(id, clock, clock.AddDays(1));
    Frame();
    EXPECT_EQ(scheduler.GetState("b"), LiveOpsState::Started);
}

TEST_F(LiveOpsTest, AListenerMayRescheduleAnotherWindowThatIsAlsoDue) {
    Start();
    auto& scheduler = *LiveOpsScheduler::Singleton();
    for (const char* id : {"portal", "race"}) scheduler.Schedule(id, clock, clock.AddSeconds(1));
    Frame();
    Subscribe<LiveOpsCompletedEvent>([&](const LiveOpsCompletedEvent& event) {
        if (event.LiveOpsId != "race") scheduler.Schedule("race", clock.AddDays(1), clock.AddDays(2));
    });
    Take();
    Frame(2);
    EXPECT_EQ(Take(), (Strings{"race scheduled", "portal completed"}));
    EXPECT_EQ(scheduler.GetState("race"), LiveOpsState::Scheduled);
}

TEST_F(LiveOpsTest, KeepsItsScheduleOverWeeksOfRestarts) {
    WriteConfig("LiveOps", R"({"type": "LiveOpsConfig", "triggers": ["Data/Default/Festival", null]})");
    WriteConfig("Festival", R"({"type": "EveryThirdDay"})");
    const Engine::LogCapture log;
    int openings = 0;
    for (int day = 0; day < 42; ++day) {
        Start();
        for (int hour = 0; hour < 3; ++hour) Frame(3600);
        const auto words = Take();
        openings += static_cast<int>(std::ranges::count(words, "Festival started"));
        const auto* slot = LiveOpsScheduler::Singleton()->TryGetSlot("Festival");
        ASSERT_TRUE(slot);
        const bool isOpen = slot->StartDateTime <= clock && clock < slot->EndDateTime;
        EXPECT_EQ(slot->State == LiveOpsState::Started, isOpen) << "day " << day;
        EndProgram();
        clock += Engine::TimeSpan(21, 0, 0);
    }
    EXPECT_GE(openings, 10);
    EXPECT_LE(openings, 15);
    EXPECT_THAT(log.Texts(), testing::Each(testing::HasSubstr("Trigger is null. Index: 1")));
}

TEST_F(LiveOpsTest, SampleTriggersFollowTheirRules) {
    WriteConfig("LiveOps", R"({"type": "LiveOpsConfig", "triggers": ["Data/Default/Rest", "Data/Default/Short",
        "Data/Default/After", "Data/Default/Season", "Data/Default/Level", "Data/Default/Broken"]})");
    WriteConfig("Rest", R"({"type": "RepeatTrigger", "duration": 30, "delay": 60})");
    WriteConfig("Short", R"({"type": "CompleteTrigger"})");
    WriteConfig("After", R"({"type": "FamiliarsTrigger", "duration": 1, "dependence": "Data/Default/Short"})");
    WriteConfig("Season", R"({"type": "Samples::LiveOps::Triggers::BattlePassTrigger", "duration": 7,
        "startDates": ["2001-01-01T00:00:00", "2999-01-01T00:00:00", "2999-02-01T00:00:00"]})");
    WriteConfig("Level", R"({"type": "FiltersTrigger"})");
    WriteConfig("Broken", R"({"type": "HalloweenTrigger", "startDate": "soon", "duration": 1})");
    const Engine::LogCapture log;
    Start();
    const auto scheduler = LiveOpsScheduler::Singleton();
    EXPECT_THAT(log.Texts(), testing::Contains(testing::HasSubstr("\"soon\" is no date")));
    EXPECT_EQ(scheduler->GetSlots().at("Season").StartDateTime.ToText("yyyy-MM"), "2998-12");
    Frame(1);
    Frame(4);
    EXPECT_EQ(scheduler->GetState("Short"), LiveOpsState::Completed) << "completed before its ten seconds are over";
    Frame(1);
    EXPECT_EQ(scheduler->GetState("After"), LiveOpsState::Started);
    EXPECT_EQ(scheduler->GetState("Rest"), LiveOpsState::Started);
    Frame(1800);
    EXPECT_EQ(scheduler->GetState("Rest"), LiveOpsState::Scheduled);
    Frame(3600);
    EXPECT_EQ(scheduler->GetState("Rest"), LiveOpsState::Started);
    EXPECT_EQ(scheduler->GetState("Level"), LiveOpsState::NonExists);
}

TEST_F(LiveOpsTest, HoldsOrCancelsEveryWindowHoweverTheProgramIsUsed) {
    Engine::Random random(3);
    std::map<std::string, std::string> last;  // the last announcement about each event
    int held = 0, missed = 0;
    const auto check = [&] {
        const auto& slots = LiveOpsScheduler::Singleton()->GetSlots();
        for (const auto& word : Take()) {
            const auto id = word.substr(0, 1), what = word.substr(2), before = std::exchange(last[id], what);
            const auto& slot = slots.at(id);
            if (what == "started") {
                EXPECT_EQ(before, "scheduled");
                EXPECT_TRUE(slot.StartDateTime <= clock && clock < slot.EndDateTime);
            } else if (what != "scheduled") {
                EXPECT_EQ(before, what == "completed" ? "started" : "scheduled");
                EXPECT_LE(slot.EndDateTime, clock);
                ++(what == "completed" ? held : missed);
            }
        }
        for (const auto& [id, slot] : slots) {  // nothing is overdue
            const auto due = clock < slot.StartDateTime ? LiveOpsState::Scheduled
                             : clock < slot.EndDateTime ? LiveOpsState::Started
                                                        : LiveOpsState::Completed;
            EXPECT_EQ(slot.State, due) << id;
        }
    };
    const auto hours = [&](float minimum, float maximum) {
        return Engine::TimeSpan::FromHours(random.Range(minimum, maximum));
    };
    for (const auto end = clock.AddDays(60); clock < end; clock += hours(0, 36)) {
        Start();
        check();
        for (int frames = random.Range(1, 6); frames > 0; --frames) {
            for (const std::string id : {"a", "b", "c"}) {
                const auto state = LiveOpsScheduler::Singleton()->GetState(id);
                if (state == LiveOpsState::Scheduled || state == LiveOpsState::Started) continue;
                const auto start = clock + hours(-2, 30);
                LiveOpsScheduler::Singleton()->Schedule(id, start, start + hours(0.1f, 40));
            }
            Frame(hours(0, 2).TotalSeconds());
            check();
        }
        EndProgram();
    }
    EXPECT_GT(held, 20);
    EXPECT_GT(missed, 20);
}

TEST_F(LiveOpsTest, FailsWithoutItsConfiguration) {
    std::filesystem::remove_all(folder.path / "Assets");
    StartProgram();
    Await(Horlan::Singleton()->InitializeAsync());
    const Engine::LogCapture log;
    const auto start = LiveOpsScheduler::Singleton()->InitializeAsync();
    Await(start);
    EXPECT_TRUE(start.FailedOrCancelled());
    EXPECT_EQ(LiveOpsScheduler::Singleton()->State(), Core::InitializationState::Failed);
    EXPECT_THROW(LiveOpsScheduler::Singleton()->GetSlots(), Core::NotInitializedException);
    Frame();
}

}  // namespace
}  // namespace Orvex::HorlanLoop::LiveOps
