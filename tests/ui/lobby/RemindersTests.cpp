#include "framework/time/LiveOpsPersistentData.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/features/race/TreasureRacePersistentData.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/notifications/NotificationEvents.h"
#include "services/notifications/NotificationService.h"
#include "services/notifications/NuvraNotifications.h"
#include "tests/game/meta/MetaTest.h"
#include "ui/lobby/LobbyEvents.h"

#include <map>

namespace Orvex::Notifications {
namespace {

using Engine::DateTime;
using namespace Tessaril::Modules::TreasureRace;
using Contexts::Kernel::Controllers::DefenderChestController;

class RemindersTest : public Tests::MetaTest {
protected:
    /// Enters the lobby at this time (UTC), as a player with enough cups for all events. The device's local time is two
    /// hours ahead.
    void EnterLobbyAt(DateTime now) {
        clock = now;
        AddCount(Wallet(), "Score/ArenaCups", 300);
        RestartGame();
        Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Nuvra::NuvraAdapter>().Forget();
        Await(NotificationService::Singleton()->InitializeAsync<Nuvra::NuvraNotifications>());
        planned.clear();
        Subscribe<NotificationsScheduledEvent>(
            [this](const auto& event) { planned[event.NotificationId.Id()] = event; });
        Subscribe<NotificationsClearedEvent>([this](const auto& event) { planned.erase(event.NotificationId.Id()); });
        Publish(LobbyEvents::LobbyInstalledEvent());
        for (int i = 0; i < 3; ++i) Frame(1);  // until the chest has received a tick
    }
    /// The scheduled reminders with their local times, such as "chest-full 7 18:00".
    std::vector<std::string> Planned() const {
        std::vector<std::string> texts;
        for (const auto& [id, event] : planned) {
            for (const auto& date : event.FireDates) texts.push_back(id + date.ToText(" d HH:mm"));
        }
        return texts;
    }
    /// Begins the race, as the player does by closing its first screen.
    static void StartRace() {
        const auto manager = Orvex::PersistentData::PersistentDataManager::Singleton();
        manager->ResolveProvider<TreasureRacePersistentDataProvider>()->Data().Status = TreasureRaceStatus::Progress;
        Publish(TreasureRaceEvents::TreasureRaceStatusChangedEvent{TreasureRaceStatus::Progress});
    }
    static DateTime January(int day, int hour) { return DateTime(2027, 1, day, hour, 0, 0, DateTime::Kind::Utc); }

    std::map<std::string, NotificationsScheduledEvent> planned;
};

TEST_F(RemindersTest, FollowTheChestAndTheRace) {
    using Texts = std::vector<std::string>;
    EnterLobbyAt(January(7, 12));  // a Thursday
    Get<DefenderChestController>()->ResetState();
    EXPECT_EQ(Planned(), (Texts{"chest-full 7 18:00", "race-start 8 09:00"}));
    Get<DefenderChestController>()->AddCoins(50);
    EXPECT_EQ(Planned(), (Texts{"chest-full 7 16:00", "race-start 8 09:00"}));
    Get<DefenderChestController>()->AddCoins(100);
    EXPECT_EQ(Planned(), Texts{"race-start 8 09:00"});

    EnterLobbyAt(January(8, 10));
    EXPECT_EQ(Planned(), Texts());
    StartRace();
    EXPECT_EQ(Planned(), (Texts{"race-ending 10 20:00", "race-overtaken 9 09:00", "race-progress 9 09:00"}));
    EnterLobbyAt(January(10, 19));  // too late for a last duel
    Get<DefenderChestController>()->AddCoins(100);
    EXPECT_EQ(Planned(), Texts());
}

TEST_F(RemindersTest, AChestWhoseEventEndsBeforeItIsFullIsNotAnnounced) {
    EnterLobbyAt(January(4, 12));
    Get<DefenderChestController>()->ResetState();
    EnterLobbyAt(January(6, 6));  // three hours are left
    EXPECT_TRUE(Get<DefenderChestController>()->GetCoins(false, false));
    EXPECT_EQ(Planned(), std::vector<std::string>{"race-start 8 09:00"});
    EnterLobbyAt(January(6, 10));
    EXPECT_FALSE(Get<DefenderChestController>()->IsActive());
    EXPECT_EQ(Planned(), std::vector<std::string>{"race-start 8 09:00"});
}

TEST_F(RemindersTest, AreOnTimeWhenTheClocksChange) {
    Engine::DeviceTime::SetZone(
        [](const DateTime& utc) { return Engine::TimeSpan::FromHours(utc < January(7, 13) ? 2 : 1); });
    EnterLobbyAt(January(7, 12));
    Get<DefenderChestController>()->ResetState();
    EXPECT_EQ(Planned().front(), "chest-full 7 17:00");
}

TEST_F(RemindersTest, AFailingOneDoesNotBlockTheLobby) {
    EnterLobbyAt(January(8, 10));
    StartRace();
    auto& slots = Orvex::PersistentData::PersistentDataManager::Singleton()
                      ->ResolveProvider<HorlanLoop::LiveOps::LiveOpsPersistentDataProvider>()
                      ->Data()
                      .Slots;
    slots["TreasureMap_01"].EndDateTime = DateTime(9999, 12, 31, 23, 0, 0, DateTime::Kind::Utc);  // a damaged record
    const Engine::LogCapture log;
    EXPECT_NO_THROW(EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::LobbyInstalledEvent()));
    EXPECT_THAT(log.Texts(), testing::Contains("The date lies outside of the calendar"));
}

TEST_F(RemindersTest, AFullChestIsAnnounced) {
    EnterLobbyAt(clock);
    std::vector<std::string> receivedIds;
    Subscribe<NotificationReceivedEvent>([&](const auto& event) { receivedIds.push_back(event.NotificationId.Id()); });
    Get<DefenderChestController>()->AddCoins(98);
    for (int second = 0; second < 300; ++second) Frame(1);
    EXPECT_EQ(Get<DefenderChestController>()->GetTotalCoin(), 100);
    EXPECT_EQ(receivedIds, std::vector<std::string>{"chest-full"});
}

}  // namespace
}  // namespace Orvex::Notifications
