#include "framework/forms/FormManager.h"
#include "framework/tutorials/TutorialManager.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/defenders/DefenderChestController.h"
#include "tests/engine/SetField.h"
#include "tests/game/WholeGameTest.h"
#include "tutorials/actions/EventActions.h"
#include "tutorials/actions/SceneActions.h"
#include "ui/defenders/LobbyDefenderChestForm.h"
#include "ui/lobby/forms/LobbyTabsForm.h"
#include "ui/pass/BattlePassForm.h"
#include "ui/race/TreasureRaceForms.h"

namespace Tutorials {
namespace {

using Contexts::Kernel::Controllers::DefenderChestController;
using Orvex::FormManagement::FormManager;
using Orvex::TutorialSystem::TutorialManager;
using namespace Engine::TestPointer;

/// A player who knows how to play, and sees new features for the first time.
class NewThingsTest : public Tessaril::WholeGameTest {
protected:
    NewThingsTest() { Orvex::Wallet::AddCount(*Orvex::Wallet::WalletManager::Singleton(), "Score/ArenaCups", 150); }

    static std::string Step() { return TutorialManager::Singleton()->Scheduler()->CurrentStepId(); }
    void WaitForStep(const std::string& step) {
        for (int i = 0; i < 300 && Step() != step; ++i) Frame();
        ASSERT_EQ(Step(), step);
        Wait();  // so that a tap counts
    }
    void Tap() {
        Press(Engine::Screen::ReferenceSize * 0.5f);
        Release();
        Wait(0.1);
    }
    void Restart() {
        RestartGame();
        Wait(2);
    }
};

TEST_F(NewThingsTest, AreShownOnceAndInFewTaps) {
    struct Lesson {
        std::string id;
        std::vector<std::string> steps;
        std::function<void()> open;
    };
    const auto open = []<class Form>(std::type_identity<Form>) {
        return [] { Orvex::FormManagement::OpenForm<Form>(*FormManager::Singleton()); };
    };
    const std::vector<Lesson> lessons{
        {"04_Shop", {"Gift"}, [] { Click("Bank"); }},
        {"05_Defenders", {"Coins", "Keys", "Rewards"}, [] { Click("defender chest button"); }},
        {"06_Pass", {"Might", "Free"}, open(std::type_identity<UI::Forms::BattlePassForm>())},
        {"07_Road", {"Rewards"}, [] { Click("progress button"); }},
        {"08_Race", {"Prizes"}, open(std::type_identity<Tessaril::Modules::TreasureRace::UI::TreasureRaceStartForm>())},
    };
    for (const auto& lesson : lessons) {
        SCOPED_TRACE(lesson.id);
        program.reset();
        ResetTutorial(folder.path, lesson.id);
        Restart();
        EXPECT_EQ(Step(), "");
        lesson.open();
        WaitForStep(lesson.steps.front());
        Restart();  // in the middle of the lesson
        lesson.open();
        for (const auto& step : lesson.steps) {
            WaitForStep(step);
            Tap();
        }
        Wait(0.5);
        EXPECT_EQ(Step(), "");
        EXPECT_TRUE(TutorialManager::Singleton()->IsTutorialCompleted(lesson.id));
        Restart();
        lesson.open();
        Wait(2);
        EXPECT_EQ(Step(), "");
    }
    EXPECT_THAT(LoggedProblems(), testing::Each(testing::HasSubstr("mapConfig"))) << "there is no race today";
}

/// The lesson leads from the lobby into a duel, where it waits for something that never happens.
TEST_F(NewThingsTest, ALessonContinuesInTheSceneItLoadsAndEndsWithThatScene) {
    const auto manager = TutorialManager::Singleton();
    const auto travels = Engine::Make<Game::LoadSceneConext>();
    const auto waits = Engine::Make<Game::WaitBattlePassCollectRewardsAction>();
    const auto steps = manager->GetTutorial("04_Shop")->Steps();
    using Actions = Orvex::TutorialSystem::TutorialStep::ActionList;
    Engine::SetField(*steps[0], "actions", Actions{travels});
    Engine::SetField(*steps[1], "actions", Actions{waits});
    manager->Scheduler()->StartTutorial("04_Shop");
    WaitForContext("Game");
    EXPECT_EQ(Step(), "Gift");
    EXPECT_FALSE(IsOpen<UI::Forms::LobbyTabsForm>());
    LeaveDuel();
    EXPECT_EQ(Step(), "");
}

TEST_F(NewThingsTest, TheChestLessonTakesNothingAway) {
    program.reset();
    ResetTutorial(folder.path, "05_Defenders");
    Restart();
    const auto chest = [] { return ::Controllers::Get<DefenderChestController>(); };
    chest()->AddCoins(80);
    Click("defender chest button");
    WaitForStep("Coins");
    EXPECT_EQ(chest()->GetTotalCoin(), 80) << "coins beyond what the lesson needs are kept";
    EXPECT_EQ(chest()->CurrentKeys(), 8);
    EXPECT_TRUE(IsOpen<UI::Forms::LobbyDefenderChestForm>());
    chest()->GetCoins(false, false);
    const int keys = chest()->CurrentKeys();
    Restart();
    Click("defender chest button");
    WaitForStep("Coins");
    EXPECT_EQ(chest()->GetTotalCoin(), 0);
    EXPECT_EQ(chest()->CurrentKeys(), keys);
    EXPECT_TRUE(IsOpen<UI::Forms::LobbyDefenderChestForm>());
}

}  // namespace
}  // namespace Tutorials
