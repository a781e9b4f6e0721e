#include "engine/values/Random.h"
#include "framework/events/EventRouter.h"
#include "framework/time/Horlan.h"
#include "framework/time/LiveOpsScheduler.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/features/race/TreasureRaceDataProvider.h"
#include "game/features/race/TreasureRaceRules.h"
#include "game/features/race/TreasureRaceTriggers.h"
#include "game/meta/ArenasController.h"
#include "game/meta/HeroStatsController.h"
#include "services/sdk/Journal.h"
#include "tests/framework/ServicesTest.h"
#include "tests/game/WholeGameTest.h"
#include "ui/lobby/forms/LobbyPvPForm.h"
#include "ui/lobby/forms/MatchmakingForm.h"
#include "ui/race/TreasureRaceForms.h"
#include "ui/race/TreasureRaceMapForm.h"
#include "ui/rewards/ChestRewardForm.h"

#include <algorithm>
#include <array>
#include <regex>
#include <utility>

namespace Tessaril::Modules::TreasureRace {
namespace {

using Contexts::Game::Controllers::PlayerType;
using Contexts::Kernel::Controllers::ArenasController;
using Engine::DateTime;
using Orvex::EventRouting::EventRouter;
using Orvex::HorlanLoop::LiveOps::LiveOpsScheduler;
using Orvex::HorlanLoop::LiveOps::LiveOpsState;
using testing::ElementsAre;
using testing::IsEmpty;

const DateTime Friday(2027, 1, 8, 0, 0, 0, DateTime::Kind::Utc);

TEST(TreasureRaceTriggerTest, PlansTheFirstRaceThatIsNeitherOverNorPlayed) {
    const struct {
        double now;  // in days after `Friday`, like the other times
        int days;
        std::optional<double> last;
        double start;
    } rows[] = {
        {0.5, 3, {}, 0}, {1.5, 3, {}, 0}, {1.5, 1, {}, 7},
        {3, 3, {}, 7},   {-1, 3, {}, 0},  {0.5, 3, 0, 7},  // won on its first day
        {3, 3, 0, 7},    {7.1, 3, 0, 7},                   // back on a Friday, the last weekend was missed
        {8.5, 3, 0, 7},  {1.5, 3, 7, 14},                  // the next one was cancelled
    };
    for (const auto& row : rows) {
        std::optional<DateTime> last;
        if (row.last) last = Friday.AddDays(*row.last);
        const auto start = Configs::FindRaceStart(Friday.AddDays(row.now), Engine::DayOfWeek::Friday, row.days, last);
        EXPECT_EQ(start, Friday.AddDays(row.start)) << row.now;
    }
}

TEST(TreasureRaceRulesTest, TiesKeepTheirOrderBehindThePlayerAndFinishedBoatsKeepTheirPlace) {
    TreasureRacePersistentData race;
    const auto add = [&](const char* name, int score, int place) {
        race.Bots.push_back({.Player = {.Score = score, .Place = place, .PlayerName = name}});
    };
    const auto order = [&] {
        std::vector<std::pair<std::string, int>> places;
        for (const auto& bot : race.Bots) places.emplace_back(bot.Player.PlayerName, bot.Player.Place);
        return places;
    };
    using Place = std::pair<std::string, int>;
    race.Player = {.Score = 60, .Place = 1};
    add("a", 60, 2);
    add("b", 30, 3);
    add("c", 60, 4);
    add("d", 130, 5);
    UpdatePlaces(race, 100);
    EXPECT_EQ(race.Player.Place, 2);
    EXPECT_THAT(order(), ElementsAre(Place("d", 1), Place("a", 3), Place("c", 4), Place("b", 5)));
    EXPECT_TRUE(race.Bots[0].Player.IsFinished);
    EXPECT_EQ(race.Bots[0].Player.Score, 100);

    race.Player.Score = 100;  // both at once: the player is ahead
    race.Bots[3].Player.Score = 100;
    UpdatePlaces(race, 100);
    EXPECT_THAT(order(), ElementsAre(Place("d", 1), Place("b", 3), Place("a", 4), Place("c", 5)));
    race.Bots[3].Player.Score = 100;
    UpdatePlaces(race, 100);
    EXPECT_EQ(race.Player.Place, 2);
    EXPECT_THAT(order(), ElementsAre(Place("d", 1), Place("b", 3), Place("c", 4), Place("a", 5)));
}

class TreasureRaceConfigTest : public Orvex::ServicesTest {};

TEST_F(TreasureRaceConfigTest, WithoutRivalsThereIsNoRace) {
    RegisterClasses();
    WriteConfig(
        "TreasureRace",
        R"({"type": "TreasureRaceConfig", "playersCount": 5, "maps": [{"type": "MapConfig", "name": "sea"}]})");
    StartProgram();
    const Engine::LogCapture log;
    const auto provider = Engine::Make<TreasureRaceDataProvider>();
    Await(provider->InitializeAsync());
    EXPECT_EQ(provider->Maps().size(), 0u);
    EXPECT_THAT(log.Texts(), testing::Contains(testing::HasSubstr("There will be no races")));
}

/// Records what it is asked to show, which takes no time.
class QuickLobby final : public Engine::Object, public ITreasureRaceLobby {
public:
    bool isOnTop = true;

    bool IsOnTop() const override { return isOnTop; }
    Engine::Task<> ShowStartAsync() override { return Note("start"); }
    Engine::Task<> ShowMapAsync(bool isFirstTime) override { return Note(isFirstTime ? "first map" : "map"); }
    Engine::Task<> ShowFinalMapAsync() override { return Note("final map"); }
    Engine::Task<> ShowEndAsync() override { return Note("end"); }
    Engine::Task<> AnimatePlayerPlaceChange(int place) override { return Note("#" + std::to_string(place)); }
    Engine::Task<> ShowTooltipAsync(std::string text) override { return Note(std::move(text)); }

    std::vector<std::string> TakeShown() { return std::exchange(shown, {}); }

private:
    Engine::Task<> Note(std::string text) {
        shown.push_back(std::move(text));
        return {};
    }

    std::vector<std::string> shown;
};

class TreasureRaceTest : public WholeGameTest {
protected:
    TreasureRaceTest() { BeginAt(Friday.AddHours(9)); }

    /// Starts in the lobby at this time, as a player with enough cups for the race.
    void BeginAt(DateTime now) {
        LiveOpsScheduler::Singleton()->ClearAll();  // these were scheduled by the device's real clock
        ::Controllers::Get<ArenasController>()->SetCups(300);
        ComeBackAt(now);
    }
    /// Restarts the game at this time.
    void ComeBackAt(DateTime now) {
        SetClock(now);
        Frame();
        RestartGame();
    }
    static void SetClock(DateTime now) { Orvex::HorlanLoop::Horlan::Singleton()->SetUtcNow(now); }
    static TreasureRaceController& Race() { return *::Controllers::Get<TreasureRaceController>(); }
    static DateTime PlannedStart() {
        return LiveOpsScheduler::Singleton()->TryGetSlot("TreasureMap_01")->StartDateTime;
    }
    static int Coins() { return GetCount(*Orvex::Wallet::WalletManager::Singleton(), "Currency/Soft"); }

    /// Counts the events with these words that one of the analytics platforms has received.
    static std::ptrdiff_t CountReports(const std::string& words) {
        return std::ranges::count_if(Sdk::Journal::Singleton()->Lines(), [&](const std::string& line) {
            return line.starts_with(R"({"to":"nuvra")") && line.find(words) != line.npos;
        });
    }

    /// Reports the end of a duel. In the first arenas a loss costs no cups.
    static void Duel(bool isWon, int loseCups = 0) {
        auto& router = *EventRouter::Singleton();
        router.Publish(LobbyEvents::ArenaCupsChanged{.Diff = isWon ? 30 : loseCups});
        router.Publish(
            Contexts::Game::GameEvents::WinLoseEvent{isWon ? PlayerType::LocalPlayer : PlayerType::RemotePlayer});
    }
    template <class Form>
    void Press(const std::string& button) {
        for (int i = 0; i < 100 && !TryClickIn<Form>(button); ++i) Wait(0.1);
        Wait(0.3);
    }
    void SetSail() {
        Press<UI::TreasureRaceStartForm>("ok button");
        Press<UI::TreasureRaceMapForm>("close button");
        ASSERT_EQ(Race().GetStatus(), TreasureRaceStatus::Progress);
    }
    /// The racers' scores as the map shows them.
    static std::vector<int> ShownScores() {
        std::vector<int> scores;
        for (int i = 1; i <= 5; ++i) scores.push_back(std::stoi(TextOf("track " + std::to_string(i), "score label")));
        return scores;
    }
    void OpenPrize() {
        using ::UI::Forms::ChestRewardForm;
        for (int i = 0; i < 200 && !IsOpen<ChestRewardForm>(); ++i) Wait(0.1);
        for (int i = 0; i < 200 && IsOpen<ChestRewardForm>(); ++i) {
            TryClickIn<ChestRewardForm>("open now button") || TryClickIn<ChestRewardForm>("next reward") ||
                TryClickIn<ChestRewardForm>("close button");
            Wait(0.1);
        }
    }
};

TEST_F(TreasureRaceTest, ThePlayerSeesStartProgressOvertakingAndEnd) {
    Press<UI::TreasureRaceStartForm>("info button");
    const auto* rule = Engine::TestPointer::Find("treasure race rules form").Find("step 2")->Find("words");
    EXPECT_EQ(
        rule->GetComponent<Engine::Text>()->GetText(), "Every cup moves your boat. The treasure lies 420 cups away.");
    PressEscape();
    Press<UI::TreasureRaceStartForm>("ok button");
    EXPECT_TRUE(IsOpen<UI::TreasureRaceMapForm>());
    PressEscape();  // before all boats have arrived

    for (int i = 0; i < 2; ++i) Duel(true);
    Engine::TestPointer::Click("treasure race button");
    Wait(3);
    EXPECT_THAT(ShownScores(), ElementsAre(60, 60, 0, 0, 0));
    const auto score = Engine::TestPointer::Find("track 5").Find("score tooltip")->GetComponent<Engine::CanvasGroup>();
    EXPECT_EQ(score->Alpha(), 1);
    EXPECT_EQ(
        TextOf("track 1", "player name"),
        ::Controllers::Get<Contexts::Kernel::Controllers::HeroStatsController>()->GetPlayerName());
    Press<UI::TreasureRaceMapForm>("play button");
    EXPECT_TRUE(IsOpen<::UI::Forms::MatchmakingForm>());
    EXPECT_FALSE(IsOpen<UI::TreasureRaceMapForm>());
    WaitForContext("Game");
    LeaveDuel();
    EXPECT_EQ(CountReports("treasure_race_guid\":\"" + Race().GetCurrentEventGuid()->ToString()), 2);

    const auto visit = [this] {
        Engine::TestPointer::Click("Clans");
        Engine::TestPointer::Click("PvP");
        Wait(1.7);
    };
    EXPECT_EQ(TextOf("treasure race button", "place label"), "#1");
    SetClock(Friday.AddDays(2));
    visit();
    EXPECT_EQ(TextOf("treasure race button", "place label"), "#2");
    EXPECT_EQ(TextOf("treasure race button", "words"), "You were overtaken!");

    SetClock(Friday.AddDays(3));
    Wait();
    Engine::TestPointer::Click("Clans");
    Engine::TestPointer::Click("PvP");
    Wait(0.2);
    Engine::TestPointer::Click("Clans");  // no screen of the race follows the player there
    Wait(3);
    EXPECT_FALSE(IsOpen<UI::TreasureRaceMapForm>());
    visit();
    OpenPrize();
    Engine::TestPointer::Click("quests button");
    Wait(2);
    EXPECT_FALSE(IsOpen<UI::TreasureRaceEndForm>()) << "it must not cover a form that the player has opened";
    PressEscape();
    Press<UI::TreasureRaceEndForm>("ok button");
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::None);
    EXPECT_FALSE(Engine::TestPointer::Find("treasure race button").IsActive());
    EXPECT_EQ(PlannedStart(), Friday.AddDays(7));
    EXPECT_EQ(CountReports("treasure_race_finish"), 1);
    EXPECT_EQ(CountReports("liveops_event_finish\",\"parameters\":{\"id\":\"treasure_race"), 1);
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(TreasureRaceTest, IsPaidOnceWheneverTheGameIsClosed) {
    SetSail();
    for (int i = 0; i < 5; ++i) Duel(true);
    const auto untilOpen = [&]<class Form>(Engine::Ref<Form>) {
        for (int i = 0; i < 300 && !IsOpen<Form>(); ++i) Wait(0.1);
    };
    const int before = Coins();
    ComeBackAt(Friday.AddDays(3.5));
    untilOpen(Engine::Ref<UI::TreasureRaceMapForm>());
    EXPECT_EQ(Coins(), before);
    RestartGame();
    untilOpen(Engine::Ref<::UI::Forms::ChestRewardForm>());
    const int after = Coins();
    EXPECT_GT(after, before);
    RestartGame();
    untilOpen(Engine::Ref<UI::TreasureRaceEndForm>());
    RestartGame();
    Press<UI::TreasureRaceEndForm>("ok button");
    EXPECT_EQ(Coins(), after);
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::None);

    Orvex::FormManagement::FormManager::Singleton()->GetForm<UI::TreasureRaceRulesForm>()->Open();
    Wait();
    EXPECT_FALSE(IsOpen<UI::TreasureRaceRulesForm>()) << "there is no race whose rules it could show";
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(TreasureRaceTest, ADamagedRecordDoesntKeepTheLobbyFromLoading) {
    SetSail();
    const auto file = folder.path / "PersistentData/TreasureRace.json";
    const std::pair<const char*, const char*> damages[] = {
        {"\"TotalWins\": [0-9]+", "\"TotalWins\": 2147483647"},
        {"\"TotalOffline\": \"[^\"]+\"", "\"TotalOffline\": \"10675199.02:48:05\""},
        {"\"ConsumedOffline\": \"[^\"]+\"", "\"ConsumedOffline\": \"-10675199.02:48:05\""},
    };
    for (const auto& [value, damaged] : damages) {
        program.reset();
        Engine::WriteWholeFile(file, std::regex_replace(*Engine::ReadWholeFile(file), std::regex(value), damaged));
        RestartGame();
    }
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(TreasureRaceTest, EndsInItsOwnTimeAndLeavesTheNextOneAlone) {
    SetSail();
    Duel(true);
    const auto guid = Race().GetCurrentEventGuid();
    ComeBackAt(Friday.AddDays(8));  // in the middle of the next one
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::Ended);
    EXPECT_EQ(Race().GetCurrentEventGuid(), guid);
    EXPECT_EQ(PlannedStart(), Friday.AddDays(7));
    EXPECT_EQ(LiveOpsScheduler::Singleton()->GetState("TreasureMap_01"), LiveOpsState::Started);
    for (int i = 0; i < 200 && !IsOpen<UI::TreasureRaceEndForm>(); ++i) {
        TryClickIn<::UI::Forms::ChestRewardForm>("close button");
        Wait(0.1);
    }
    Press<UI::TreasureRaceEndForm>("ok button");
    SetSail();  // the next race starts at once
    EXPECT_FALSE(Engine::TestPointer::Find("treasure race button").Find("badge")->IsActive())
        << "the badge showed the last race's place";
    EXPECT_EQ(Race().TryGetEndDateTime(), Friday.AddDays(10));

    for (int i = 0; i < 14; ++i) Duel(true);
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::Ended);
    EXPECT_EQ(PlannedStart(), Friday.AddDays(14));
    ComeBackAt(Friday.AddDays(18));  // missed entirely
    EXPECT_EQ(PlannedStart(), Friday.AddDays(21));
}

TEST_F(TreasureRaceTest, SettingTheClockBackMovesNoBoatTwiceAndDoesNotProlongTheRace) {
    SetSail();
    const auto totalScoreAt = [](double hour) {
        SetClock(Friday.AddHours(hour));
        Race().OnApplicationFocus(true);
        int score = 0;
        for (const auto& racer : Race().GetCurrentPlayers()) score += racer.Score;
        return score;
    };
    const int moved = totalScoreAt(40);
    EXPECT_GT(moved, 0);
    totalScoreAt(10);
    EXPECT_EQ(totalScoreAt(40), moved);
    EXPECT_GT(totalScoreAt(60), moved);
    totalScoreAt(-1);
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::Progress);
    totalScoreAt(-100);
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::Ended) << "otherwise the race would last a week";
    EXPECT_EQ(PlannedStart(), Friday.AddDays(7));
}

TEST_F(TreasureRaceTest, TheLobbyShowsEachChangeOnce) {
    const auto lobby = Engine::Make<QuickLobby>();
    const auto visit = [&] {
        Race().ExecuteActivitiesAsync(lobby).Forget();
        Wait(0.6);
        return lobby->TakeShown();
    };
    lobby->isOnTop = false;
    EXPECT_THAT(visit(), IsEmpty());
    EXPECT_EQ(Race().GetStatus(), TreasureRaceStatus::Starting);
    lobby->isOnTop = true;
    EXPECT_THAT(visit(), ElementsAre("start", "first map"));
    visit();
    EXPECT_THAT(visit(), IsEmpty());
    Race().AddOffline(Engine::TimeSpan::FromHours(15));  // one rival makes its first step
    EXPECT_EQ(Race().GetPlayerPlace(), 2);
    EXPECT_THAT(visit(), ElementsAre("#2", "You were overtaken!"));
    EXPECT_THAT(visit(), IsEmpty());
    EXPECT_NEAR(Race().TryGetTimeSpanPlayerWillBeOvertaken()->TotalHours(), 5, 0.1);
    Race().AddOffline(Engine::TimeSpan::FromHours(5.2));
    EXPECT_EQ(Race().GetPlayerPlace(), 3);
}

/// Uses realistic numbers of duels a day and shares of wins.
TEST_F(TreasureRaceTest, FiveHundredWeekendsEndAsExpected) {
    Engine::Random::Shared().Seed(7);
    const auto lobby = Engine::Make<QuickLobby>();
    const auto features = ::Controllers::Get<Contexts::Kernel::Controllers::FeaturesController>();
    const auto feature = ::Configs::Features::FeatureId::TreasureRace;
    const struct {
        int duels, visits;          // a day
        float minWinRate;           // some players win up to a quarter of all duels more
        std::array<int, 5> places;  // for every hundred weekends
    } rows[] = {
        {3, 1, 0.55f, {22, 25, 23, 17, 13}}, {8, 2, 0.5f, {45, 23, 23, 5, 5}}, {15, 3, 0.5f, {68, 15, 14, 1, 1}}};
    for (const auto& row : rows) {
        constexpr int Weekends = 170;
        std::array<int, 5> places{};
        for (std::size_t i = 0; i < Weekends; ++i) {
            features->ForceSetFeatureEnabled(feature, false);
            const auto now = Orvex::HorlanLoop::Horlan::Singleton()->UtcNow();
            LiveOpsScheduler::Singleton()->Schedule("TreasureMap_01", now, now.AddDays(30));
            Frame();
            features->ForceSetFeatureEnabled(feature, true);
            Race().ExecuteActivitiesAsync(lobby).Forget();

            const float winRate = row.minWinRate + Engine::Random::Shared().Range(0.0f, 0.25f);
            int hour = 0;
            const auto waitUntil = [&](int next) {
                Race().AddOffline(Engine::TimeSpan::FromHours(next - std::exchange(hour, next)));
            };
            for (int visit = 0; visit < 3 * row.visits; ++visit) {
                waitUntil(visit / row.visits * 24 + 9 + visit % row.visits * 5);
                for (int duel = 0; duel < row.duels / row.visits; ++duel) {
                    Duel(Engine::Random::Shared().Value() < winRate, std::array{0, -10, -15}[i % 3]);
                }
            }
            waitUntil(72);
            ++places[static_cast<std::size_t>(Race().GetPlayerPlace() - 1)];
        }
        for (std::size_t i = 0; i < places.size(); ++i) {
            EXPECT_NEAR(places[i] * 100 / Weekends, row.places[i], 18) << row.duels << " duels a day, place " << i + 1;
        }
    }
}

}  // namespace
}  // namespace Tessaril::Modules::TreasureRace
