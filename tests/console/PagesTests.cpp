/*
 * Runs the whole game and works the console's pages with pointer and key events, then reads the
 * game's controllers, the page texts and the logged problems to see what came of it. Open starts
 * each path from a new main page, and Click finds a control by its text, scrolls to it and waits
 * for the page to react. Tests that need a battle load the "Game" context first, and some unload
 * it again while a page is still open. The clock, the window and the console are global, so a test
 * has to leave them usable for the next one.
 */
#include "console/controls/New.h"
#include "console/pages/MainPage.h"
#include "console/shell/Pipkin.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/ApplicationState.h"
#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataLocker.h"
#include "framework/time/HorlanEvents.h"
#include "framework/time/LiveOpsScheduler.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "tests/game/WholeGameTest.h"
#include "tools/ConsoleFinder.h"
#include "ui/lobby/forms/LevelUpForm.h"

#include <functional>
#include <limits>
#include <random>
#include <string>
#include <vector>

namespace Contexts::Kernel::PipkinControls {
namespace {

using Game::Controllers::GameController;
using Game::Controllers::PlayerType;
using Orvex::PipkinConsole::New;
using Orvex::PipkinConsole::Pipkin;
using testing::ElementsAre;
using testing::IsEmpty;

/// Uses the console's pages over the running game, by pointer and keys.
class PagesTest : public Tessaril::WholeGameTest {
protected:
    // A test may have fixed the clock, which is global; an empty source takes that function away
    // again.
    ~PagesTest() override { Engine::DeviceTime::SetSource({}); }

    /// Opens the main page, then clicks the given rows one after the other.
    void Open(const std::vector<std::string>& rows) {
        // The old pages need time to leave before the new main page comes, or a search by text
        // could meet the rows of both.
        Pipkin::Singleton()->ClosePages();
        Wait(0.3);
        Pipkin::Singleton()->PushPage(New<MainPage>());
        Wait(0.3);
        for (const auto& row : rows) Click(row);
    }
    // The row tells controls with the same text apart: "+100" in the row "Soft" adds coins, for
    // example. An empty row leaves the choice to the text alone.
    void Click(const std::string& text, const std::string& row = {}) { Click(ConsoleFinder::Find(text, row)); }
    void Click(Engine::Element& element) {
        // Scrolling comes first because the pointer hits whatever is at this place on the screen,
        // so the position has to be taken once the element is in view.
        const auto center = ConsoleFinder::ScrollIntoView(element);
        Engine::TestPointer::Press(center);
        Engine::TestPointer::Release(center);
        Wait(0.3);
    }
    // Needs an open input overlay. The text arrives as one event, not key by key, and takes effect
    // with the click on OK.
    void Type(const std::string& text) {
        Engine::TestPointer::Send(Engine::TextTyped{text});
        Click("OK");
    }

    static int CountCoins() {
        return ::Controllers::Get<Controllers::CurrencyController>()->GetCount(Configs::Wallet::Currency::Soft);
    }

    void BeginDuel() {
        Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Game").Forget();
        // Loading goes on in the background after Forget, so the duel's controllers can be used
        // only after this wait.
        WaitForContext("Game");
    }
    static int HealthOf(PlayerType side) {
        return ::Controllers::Get<GameController>()->GetPlayer(side)->HealthComponent()->CurrentHealth();
    }

    /// Clicks each interactive element on a page, which is opened anew every time.
    void PressEverythingOn(const std::vector<std::string>& rows) {
        // Goes through the elements by index, because the page is built anew each round and old
        // elements are gone. With 3 elements the page is opened four times: rounds 0 to 2 press
        // one each, and round 3 finds no element 3 and returns.
        for (std::size_t next = 0;; ++next) {
            Pipkin::Singleton()->ClosePages();
            Wait(0.3);
            // There is no battle in the lobby, hence TryGet. In a duel, an earlier press may have
            // decided the battle, so a new one begins before the next element is pressed.
            const auto battle = ::Controllers::ControllersLocator::Singleton()->TryGet<GameController>();
            if (battle && battle->Winner() != PlayerType::None) {
                LeaveDuel();
                BeginDuel();
            }
            Open(rows);
            std::vector<Engine::Ref<Engine::Element>> interactables;
            // The predicate collects the elements as a side effect and returns false, so that the
            // search doesn't stop at the first match.
            Pipkin::Singleton()->GetPages().back()->RootVisualElement().FindWhere([&](Engine::Element& each) {
                if (each.HasClass("interactable") && ConsoleFinder::IsShown(each)) interactables.emplace_back(&each);
                return false;
            });
            if (next >= interactables.size()) return;
            Click(*interactables[next]);
            // A press may have opened an overlay, which has to be confirmed for its action to run
            // and to free the page below.
            if (!Pipkin::Singleton()->GetOverlays().empty()) Click("OK");
            Wait(battle ? 2 : 0);
        }
    }
    /// Returns all problems but those about missing figures: not every scene has every figure.
    std::vector<std::string> OtherLoggedProblems() const {
        auto problems = LoggedProblems();
        std::erase_if(problems, [](const auto& text) {
            return text.starts_with("Character not found") || text.starts_with("Avatar not found");
        });
        return problems;
    }
};

TEST_F(PagesTest, EverythingCanBePressedInTheLobby) {
    for (const auto* page :
         {"Resources", "Horlan", "LiveOps", "Notifications", "Chests", "Features", "Treasure Race", "Cards",
          "Characters"}) {
        PressEverythingOn({page});
        EXPECT_THAT(OtherLoggedProblems(), IsEmpty()) << page;
    }
    // This Debug page is reached through Notifications. It isn't the one in the main page, whose
    // reset button asks the game to quit.
    PressEverythingOn({"Notifications", "Debug"});
    EXPECT_THAT(OtherLoggedProblems(), IsEmpty());
}

TEST_F(PagesTest, EverythingCanBePressedInADuel) {
    BeginDuel();
    for (const auto* page : {"Abilities", "Battle", "Resources", "LiveOps", "Chests", "Features", "Characters"}) {
        PressEverythingOn({page});
        EXPECT_THAT(OtherLoggedProblems(), IsEmpty()) << page;
    }
}

TEST_F(PagesTest, CountsAreClampedToTheirRange) {
    using Limits = std::numeric_limits<int>;
    Open({"Resources"});
    Click("Soft");
    Engine::TestPointer::Send(Engine::TextTyped{"250"});
    Engine::TestPointer::Send(Engine::KeyPressed{Engine::KeyCode::Enter});
    Wait(0.5);
    EXPECT_EQ(CountCoins(), 250);
    Click("Soft");
    // A typed value replaces the count and may be negative; only the step to it is limited, as the
    // next value shows.
    Type("-5");
    EXPECT_EQ(CountCoins(), -5);
    Click("Soft");
    // From -5 to 2147483647 the change would be 2147483652, which doesn't fit into an int. It is
    // clamped to 2147483647, and the count ends at 2147483642.
    Type(std::to_string(Limits::max()));
    EXPECT_EQ(CountCoins(), Limits::max() - 5) << "the change itself is clamped to 32 bits";
    // Only 5 more coins fit, so adding 100 stops at the maximum instead of wrapping around to a
    // negative count.
    Click("+100", "Soft");
    EXPECT_EQ(CountCoins(), Limits::max());
}

TEST_F(PagesTest, HeroLevelFollowsExperienceUpAndDown) {
    Open({"Resources", "Hero Exp 0/30 (1)"});
    // 500 is the total experience. 40 of it count towards the next level at level 8, so the seven
    // levels before took 460.
    Type("500");
    ConsoleFinder::Find("Hero Exp 40/115 (8)");
    // The level-up form is looked for once the console's pages are closed and some seconds have
    // passed. It has to be closed here, or the check at the end would find it still open.
    Pipkin::Singleton()->ClosePages();
    Wait(4);
    EXPECT_TRUE(TryClickIn<UI::Forms::LevelUpForm>("close button"));
    Open({"Resources", "Hero Exp 40/115 (8)"});
    Type("0");
    ConsoleFinder::Find("Hero Exp 0/30 (1)");
    Wait();
    EXPECT_FALSE(IsOpen<UI::Forms::LevelUpForm>());
}

TEST_F(PagesTest, LiveEventsFollowTheClockForwardsAndBackwards) {
    namespace HorlanLoop = Orvex::HorlanLoop;
    const auto thursday = Engine::DateTime(2026, 12, 24, 12, 0, 0, Engine::DateTimeKind::Utc);
    // The fixed clock has to be in place before the restart, so that the game schedules its events
    // by it.
    Engine::DeviceTime::SetSource([=] { return thursday; });
    HorlanLoop::LiveOps::LiveOpsScheduler::Singleton()->ClearAll();  // these were scheduled by the device's real clock
    RestartGame();
    const auto state = [] { return HorlanLoop::LiveOps::LiveOpsScheduler::Singleton()->GetState("BossTidefish"); };
    std::vector<double> offsets;
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<HorlanLoop::TimeOffsetChangedEvent>(
        [&](const HorlanLoop::TimeOffsetChangedEvent& event) { offsets.push_back(event.Value.TotalHours()); });
    Open({"Horlan"});
    Click("Time Offset");
    Click("Hours");
    // Hours may exceed a day: 49 become two days and one hour, which the row then shows as
    // 2.01:00:00. From Thursday noon that leads to Saturday, 13:00 UTC, when the event has
    // started.
    Type("49");
    EXPECT_THAT(offsets, ElementsAre(49)) << "one change, not one for each digit";
    EXPECT_EQ(state(), HorlanLoop::LiveOps::LiveOpsState::Started);
    Click("2.01:00:00");
    // Days and hours are taken back one by one: 2.01:00:00 becomes 01:00:00 and then zero, and the
    // event must return from Started to Scheduled.
    Click("Days");
    Type("0");
    Click("01:00:00");
    Click("Hours");
    Type("0");
    EXPECT_EQ(state(), HorlanLoop::LiveOps::LiveOpsState::Scheduled);
}

TEST_F(PagesTest, CastsSpellsAndDecidesADuel) {
    BeginDuel();
    const int before = HealthOf(PlayerType::RemotePlayer);
    Open({"Abilities"});
    Click("Self", "meteor");
    Wait(3);
    EXPECT_LT(HealthOf(PlayerType::RemotePlayer), before);

    Open({"Abilities"});
    Click("Self", "meteor");
    // The lobby is loaded right after the click, without the three seconds that the first meteor
    // had to land.
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Lobby").Forget();
    Wait(3);  // the caster is gone before the spell is cast

    BeginDuel();
    Open({"Battle"});
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Lobby").Forget();
    WaitForContext("Lobby");
    ConsoleFinder::Find("Self's health 1200");  // the page stays open and keeps its values

    BeginDuel();
    Open({"Battle"});
    Click("Lose");
    EXPECT_EQ(::Controllers::Get<GameController>()->Winner(), PlayerType::RemotePlayer);
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(PagesTest, BattleControlsDoNothingOnceTheBattleIsOver) {
    struct Row {
        std::vector<std::string> path;
        std::string text, row;
    };
    // Each row holds the path to open during a duel, then the control to click once the lobby is
    // back. The empty path stays on the main page and clicks its Battle row there.
    const std::vector<Row> rows{
        {{}, "Battle", ""},
        {{"Abilities"}, "Self", "meteor"},
        {{"Battle"}, "Win", ""},
        {{"Battle"}, "Self", "Charge Stuff"},
        {{"Battle"}, "Refresh stacks", ""}};
    for (const auto& [path, text, row] : rows) {
        BeginDuel();
        Open(path);
        Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Lobby").Forget();
        WaitForContext("Lobby");
        Click(text, row);
        EXPECT_THAT(LoggedProblems(), IsEmpty()) << text;
    }
}

TEST_F(PagesTest, TheIntegrationCheckWritesAReport) {
    Open({"Debug"});
    Click("Nuvra Integration Check");
    EXPECT_NE(&ConsoleFinder::Find("OK"), nullptr);
    // The report's full name isn't known here, so files are matched by prefix. If none matches,
    // the text stays empty and the expectation below fails.
    std::string report;
    for (const auto& file : std::filesystem::directory_iterator(folder.path)) {
        if (file.path().filename().string().starts_with("Nuvra_Integration_")) report = *Engine::ReadWholeFile(file);
    }
    EXPECT_THAT(report, testing::HasSubstr("Nuvra: Initialized\n"));
}

/// Random input with a fixed seed. `./test sanitize` also finds memory faults that it causes.
TEST_F(PagesTest, SurvivesRandomInput) {
    std::mt19937 random(4);
    // Takes the remainder of the generator's output, which the standard fixes for a given seed,
    // while the results of the standard distributions differ between libraries. roll(9) gives 0 to
    // 8, so the wheel below turns by -4 to 4.
    const auto roll = [&](int sides) { return static_cast<int>(random() % static_cast<unsigned>(sides)); };
    const auto somewhere = [&] {
        const auto fraction = glm::vec2(roll(100), roll(100)) / 100.0f;
        return Engine::Screen::FromWindow(fraction * Engine::Screen::WindowSize());
    };
    // Typed characters and log messages take any byte value, including zero and bytes that aren't
    // valid UTF-8 alone. Log messages may also be empty.
    const std::vector<std::function<void()>> actions{
        [&] { Engine::TestPointer::Press(somewhere()); },
        [&] { Engine::TestPointer::Move(somewhere()); },
        [] { Engine::TestPointer::Release(); },
        [&] { Engine::TestPointer::Send(Engine::WheelTurned{somewhere(), glm::vec2(0, roll(9) - 4)}); },
        [&] { Engine::TestPointer::Send(Engine::KeyPressed{static_cast<Engine::KeyCode>(roll(40))}); },
        [&] { Engine::TestPointer::Send(Engine::TextTyped{std::string(1, static_cast<char>(roll(256)))}); },
        [&] { Engine::Log::Warning(std::string(static_cast<std::size_t>(roll(999)), static_cast<char>(roll(256)))); },
        [&] { Engine::Screen::SetWindowSize({200 + roll(1500), 200 + roll(1500)}); },
        [] { Engine::Input::ReleaseAll(); },
        [&] { Wait(0.01 * roll(50)); }};
    for (int i = 0; i < 3000; ++i) {
        if (Engine::ApplicationState::Current().quitRequested) {  // the input has hit the reset button
            program.reset();
            SkipTutorials(folder.path);
            RestartGame();
        }
        // Random input may close the pages or wander off, so every 50 steps the main page is
        // opened again for it to hit.
        if (i % 50 == 0) Open({});
        actions[static_cast<std::size_t>(roll(static_cast<int>(actions.size())))]();
    }
    // Overlays left by the random input would cover the page. Finding the row afterwards shows
    // that the console still works.
    for (const auto& overlay : Pipkin::Singleton()->GetOverlays()) overlay->Close();
    Open({"Resources"});
    ConsoleFinder::Find("+100", "Soft");
}

TEST_F(PagesTest, AResetLeavesNoOldProgress) {
    for (const bool isInDuel : {false, true}) {
        SkipTutorials(folder.path);
        RestartGame();
        const int coins = CountCoins();
        if (isInDuel) BeginDuel();
        Open({"Resources"});
        Click("+100", "Soft");
        // The reset has to succeed although the persistent data is locked at that moment.
        Orvex::PersistentData::PersistentDataLocker::Singleton()->Lock();  // as lessons do
        Open({"Debug"});
        Click("Reset All Progress");
        Click("OK");
        EXPECT_TRUE(Engine::ApplicationState::Current().quitRequested);
        EXPECT_EQ(CountCoins(), coins + 100) << "records stay in use until the game has ended";
        StartAsNewPlayer();
        EXPECT_EQ(CountCoins(), coins);
    }
}

}  // namespace
}  // namespace Contexts::Kernel::PipkinControls
