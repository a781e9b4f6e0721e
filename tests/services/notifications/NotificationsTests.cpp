/*
 * Checks reminders against a clock set by hand and a made-up time zone. The fixture writes
 * settings, texts and configuration to files, starts the program and collects the reminder events
 * in lists. A test schedules by local time, moves the clock, lets a frame pass and reads those
 * lists. They belong to the fixture and outlive a restart, while the program's own state comes
 * back through its save files.
 */
#include "engine/frame/ApplicationState.h"
#include "engine/frame/SingleInstance.h"
#include "game/app/AppClasses.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/notifications/NotificationEvents.h"
#include "services/notifications/NotificationService.h"
#include "services/notifications/NuvraNotifications.h"
#include "services/sdk/ReminderEvent.h"
#include "tests/framework/ServicesTest.h"
#include "tests/services/notifications/TestDesktop.h"

#include <chrono>
#include <thread>

namespace Orvex::Notifications {
namespace {

using Engine::DateTime;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Stands before the counting trigger in the configuration, so a setup that stopped at the first
// exception would never reach the counter.
class FailingTrigger final : public NotificationTrigger {
public:
    void Setup() override { throw std::runtime_error("no"); }

private:
    BOOST_DESCRIBE_CLASS(FailingTrigger, (NotificationTrigger), (), (), ())
};
class CountingTrigger final : public NotificationTrigger {
public:
    void Setup() override { ++Count; }

    // Static, so a test can read it without the instance that the program creates from the
    // configuration. It goes on counting across restarts until a test resets it.
    static inline int Count = 0;

private:
    BOOST_DESCRIBE_CLASS(CountingTrigger, (NotificationTrigger), (), (), ())
};

class NotificationsTest : public ServicesTest {
protected:
    NotificationsTest() {
        RegisterAppClasses();
        Engine::Classes::Add<FailingTrigger, CountingTrigger>();
        // A zone whose clocks go forward on 29 March at two, and back on 25 October.
        Engine::DeviceTime::SetZone([](const DateTime& utc) {
            // Both limits are in UTC. Nine in the morning is 08:00 UTC on the 28th with the offset
            // of one hour, but 07:00 UTC on the 29th with two.
            const bool isSummer = utc >= DateTime(2026, 3, 29, 1) && utc < DateTime(2026, 10, 25, 1);
            return Engine::TimeSpan(isSummer ? 2 : 1, 0, 0);
        });
        clock = DateTime(2026, 3, 28, 11, 0, 0, Engine::DateTimeKind::Utc);
        Write("Resources/Orvex/NuvraAdapterSettings.asset", R"({"type": "NuvraAdapterSettings"})");
        // The body has an ampersand and angle brackets because the desktop test checks that they
        // arrive escaped.
        Write("Assets/Bundles/Localization/T.texts", "Title = Full!\nBody = Come & <see>\nName = N\nWords = W\n");
        WriteConfig("Notifications", R"({
            "type": "NotificationsConfig",
            "groups": [{"type": "NotificationGroupConfig", "groupId": "g", "groupName": "T/Name", "channels": [
                {"type": "NotificationChannelConfig", "channelId": "c", "channelName": "T/Name",
                 "channelDescription": "T/Words", "notifications": [
                    {"type": "NuvraNotificationConfig", "notificationId": "chest", "title": "T/Title", "body": "T/Body"}
                 ]}]}],
            "triggers": [{"type": "FailingTrigger", "notificationId": "chest"},
                         {"type": "CountingTrigger", "notificationId": "chest"}]})");
        Start();
    }

    void Start() {
        StartProgram();
        Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Nuvra::NuvraAdapter>().Forget();
        service = NotificationService::Singleton();
        Await(service->InitializeAsync<Nuvra::NuvraNotifications>());
        Subscribe<Sdk::ReminderEvent>([this](const auto& reminder) { shown.push_back(reminder); });
        Subscribe<NotificationReceivedEvent>([this](const auto& event) { received.push_back(event.FireDate); });
        Subscribe<NotificationClickedEvent>([this](const auto& event) {
            EXPECT_EQ(event.NotificationId, "chest");
            clicked.push_back(event.FireDate);
        });
    }
    // Leaves the clock, the files and the collected lists as they are. A test that wants time to
    // pass while the program is down calls EndProgram and Start itself.
    void StartAgain() {
        EndProgram();
        Start();
    }
    /// A local time in March 2026.
    static DateTime At(int day, int hour) { return DateTime(2026, 3, day, hour, 0, 0, Engine::DateTimeKind::Local); }
    void WaitUntil(DateTime local) {
        clock = Engine::DeviceTime::ToUtc(local);
        Frame(1.1);
    }

    Engine::Ref<NotificationService> service;
    std::vector<Sdk::ReminderEvent> shown;
    std::vector<DateTime> received, clicked;
    const Engine::LogCapture log;
};

TEST_F(NotificationsTest, ComeAtTheirLocalTimeDespiteRestartsAndSummerTime) {
    service->ScheduleNotification("chest", {At(28, 13), At(29, 9), At(30, 9), At(31, 9)});
    WaitUntil(At(28, 13));
    EXPECT_THAT(shown, SizeIs(1));
    StartAgain();
    EXPECT_THAT(service->GetScheduledNotifications(), SizeIs(3));
    // This is 08:59 in local summer time, one minute early. A fixed offset of one hour would bring
    // the reminder at 08:00 UTC, an hour late, and fail the check at nine.
    clock = DateTime(2026, 3, 29, 6, 59, 0, Engine::DateTimeKind::Utc);
    Frame(1.1);
    EXPECT_THAT(shown, SizeIs(1));
    WaitUntil(At(29, 9));
    ASSERT_THAT(shown, SizeIs(2));
    EXPECT_EQ(shown[1].Title, "Full!");

    shown[1].Clicked();
    EXPECT_TRUE(Engine::SingleInstance::TakeActivationRequest());  // the window comes to the front
    EXPECT_THAT(received, ElementsAre(At(28, 13), At(29, 9)));
    EXPECT_THAT(clicked, ElementsAre(At(29, 9)));

    EndProgram();
    clock = Engine::DeviceTime::ToUtc(At(30, 10));
    Start();
    // The reminder of the 30th is an hour late here. It leaves the schedule without being shown,
    // so the one for the 31st remains.
    Frame(1.1);
    EXPECT_THAT(shown, SizeIs(2));  // the game wasn't running at nine
    EXPECT_THAT(service->GetScheduledNotifications(), SizeIs(1));
    // Nine hours late with the program running, which has to count as missed too.
    WaitUntil(At(31, 18));
    EXPECT_THAT(shown, SizeIs(2)) << "the computer was asleep until the evening";
}

TEST_F(NotificationsTest, ANewScheduleReplacesTheOldOne) {
    service->ScheduleNotification("chest", {At(28, 13), At(28, 14)});
    StartAgain();
    service->ScheduleNotification("chest", {At(28, 15)});
    ASSERT_THAT(service->GetScheduledNotifications(), SizeIs(1));
    // The first two reminders took 1 and 2. The counter is saved, so the restart doesn't begin
    // again at 1 and the new reminder gets 3.
    EXPECT_EQ(service->GetScheduledNotifications()[0].NotificationIdentifier, "3");
    WaitUntil(At(28, 14));
    EXPECT_THAT(shown, IsEmpty());
    service->ClearNotifications("chest");
    WaitUntil(At(28, 16));
    EXPECT_THAT(shown, IsEmpty());

    service->ScheduleNotification("chest", {At(28, 17)});
    // Moves the clock without a frame, so that the clearing itself meets a reminder that is
    // already due.
    clock = Engine::DeviceTime::ToUtc(At(28, 17));
    service->ClearNotifications("chest");  // too late: it was due, though no frame has shown it yet
    EXPECT_THAT(shown, SizeIs(1));

    // An empty list of times and an unknown id are expected to leave two log entries between them
    // and to throw nothing.
    const auto before = log.entries.size();
    service->ScheduleNotification("chest", {});
    service->ScheduleNotification("nobody", {At(28, 17)});
    EXPECT_THAT(log.entries, SizeIs(before + 2));
}

TEST_F(NotificationsTest, TheConfigurationIsFoundByIds) {
    EXPECT_EQ(service->GetNotificationGroup("chest"), service->GetGroup("g"));
    EXPECT_EQ(service->GetNotificationChannel("chest"), service->GetChannel("c"));
    EXPECT_EQ(service->GetGroup("g")->GroupName(), "N");
    // Group and channel ids are kept apart: "c" exists as a channel and "g" as a group, but not
    // the other way round.
    EXPECT_FALSE(service->GetGroup("c") || service->GetChannel("g") || service->GetNotificationGroup("nobody"));
}

TEST_F(NotificationsTest, AFailingListenerStopsNoReminder) {
    // The newest listener is called first, so its exception comes before the fixture's listener,
    // which still has to receive both times.
    Subscribe<NotificationReceivedEvent>([] { throw std::runtime_error("no"); });
    service->ScheduleNotification("chest", {At(28, 13), At(28, 14)});
    WaitUntil(At(28, 13));
    WaitUntil(At(28, 14));
    EXPECT_THAT(shown, SizeIs(2));
    EXPECT_THAT(received, SizeIs(2));
}

TEST_F(NotificationsTest, StartDespiteDamagedFiles) {
    // The fixture's own start has already counted once.
    CountingTrigger::Count = 0;
    StartAgain();
    EXPECT_EQ(CountingTrigger::Count, 1);  // although the trigger before it has failed
    const struct {
        // The number after 2147483645 is still given out, but 2147483647, the largest int, is not:
        // the count goes back to 1. The smallest int and text that isn't JSON lead to 1 as well.
        std::string saved, next;
    } cases[] = {
        {"2147483645", "2147483646"}, {"2147483646", "1"}, {"2147483647", "1"}, {"-2147483648", "1"}, {"broken", "1"}};
    for (const auto& [saved, next] : cases) {
        EndProgram();
        Write("saves/PersistentData/Orvex.Notifications.json", R"({"NotificationIdentifier": )" + saved + "}");
        // The brace is never closed, so the reminder file is unreadable in each of the cases.
        Write("saves/Reminders.json", "{" + saved);
        Start();
        service->ScheduleNotification("chest", {At(28, 13)});
        EXPECT_EQ(service->GetScheduledNotifications()[0].NotificationIdentifier, next) << saved;
    }
}

TEST_F(NotificationsTest, TheDesktopShowsThemWhileAnotherWindowIsInUse) {
    Tests::Desktop desktop;
    if (!desktop.HasBus()) GTEST_SKIP() << "There is no dbus-daemon";
    Engine::ChangeFocus(false);
    // Frames and bus traffic have to take turns, because the desktop's service runs in this same
    // thread and answers only in Update. The loop gives up after 500 rounds, at least half a
    // second, and the condition is then asked one last time.
    const auto wait = [&](auto condition) {
        for (int i = 0; i < 500 && !condition(); ++i) {
            Frame(0.1);
            desktop.Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));  // the bus is a process of its own
        }
        return condition();
    };
    service->ScheduleNotification("chest", {At(28, 13), At(28, 14)});
    WaitUntil(At(28, 13));
    EXPECT_TRUE(wait([&] { return shown.size() == 1; }));  // without a service on the bus the game's window shows it

    desktop.StartService();
    WaitUntil(At(28, 14));
    EXPECT_TRUE(wait([&] { return !clicked.empty(); }));
    EXPECT_THAT(desktop.shown, ElementsAre("Full!|Come &amp; &lt;see&gt;"));
    EXPECT_THAT(clicked, ElementsAre(At(28, 14)));
    // Still the one from before the service came: the second reminder went to the desktop and not
    // to the window as well.
    EXPECT_THAT(shown, SizeIs(1));
}

}  // namespace
}  // namespace Orvex::Notifications
