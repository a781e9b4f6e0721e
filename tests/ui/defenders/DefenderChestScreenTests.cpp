/*
 * Takes the defender chest's screen through its life: collecting coins with or without doubling,
 * opening small chests, and the end of one event and the start of the next. The fixture first
 * makes the feature available and restarts the game; the tests then enter from the lobby, press
 * buttons and compare the wallet and the chest's controller with the counts taken before. Time is
 * moved by setting Horlan's offset instead of waiting, and a wait of some seconds follows so that
 * the screens can notice the change.
 */
#include "engine/canvas/ScrollView.h"
#include "framework/time/Horlan.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "tests/game/WholeGameTest.h"
#include "ui/bank/LobbyBankForm.h"
#include "ui/defenders/LobbyDefenderChestForm.h"
#include "ui/lobby/forms/CurrencyCountForm.h"
#include "ui/lobby/forms/HeroStatsForm.h"
#include "ui/lobby/forms/LobbyPvPForm.h"
#include "ui/lobby/forms/LobbyTabsForm.h"
#include "ui/rewards/SingleRewardForm.h"

#include <utility>

namespace UI::Forms {
namespace {

using namespace Contexts::Kernel::Controllers;
using namespace Engine::TestPointer;
using Configs::Wallet::Currency;

class DefenderChestScreenTest : public Tessaril::WholeGameTest {
protected:
    // The button is hidden for a new player. The cups are added before the restart, so that the
    // game starts with them.
    DefenderChestScreenTest() {
        EXPECT_FALSE(Find("defender chest button").IsActive());
        AddCount(*Orvex::Wallet::WalletManager::Singleton(), "Score/ArenaCups", 130);
        RestartGame();
        AddCount(*Orvex::Wallet::WalletManager::Singleton(), "Currency/Hard", 10);
        Wait(2);
    }

    // Looks the controller up on each call, so no reference is kept that would date from before
    // the restart.
    static Engine::Ref<DefenderChestController> chest() { return ::Controllers::Get<DefenderChestController>(); }
    static int CountOf(Currency currency) { return ::Controllers::Get<CurrencyController>()->GetCount(currency); }
    static Engine::GameObject& Part(const std::string& name) { return *Find("lobby defender chest form").Find(name); }
    // The assertion leaves only this method when it fails, not the test that called it, so the
    // steps after Enter still run.
    void Enter() {
        Click("defender chest button");
        Wait();
        ASSERT_TRUE(IsOpen<LobbyDefenderChestForm>());
    }
    /// Clicks a button in a part of the screen.
    void Press(const std::string& part, const std::string& button) {
        // Button names recur on this screen: "get button" exists in the main chest and in the
        // panel for the event's end, so the part has to be named as well.
        Click(*Part(part).Find(button));
        Wait(0.5);
    }
    static bool IsLobbyOpen() {
        return IsOpen<LobbyPvPForm>() && IsOpen<HeroStatsForm>() && IsOpen<CurrencyCountForm>() &&
               IsOpen<LobbyTabsForm>();
    }
    void CloseRewards() {
        // Several rewards may be shown one after another. The limit of 20 rounds, ten seconds in
        // all, keeps a window that won't close from hanging the test.
        for (int i = 0; i < 20 && IsOpen<SingleRewardForm>(); ++i) {
            TryClickIn<SingleRewardForm>("close button");
            Wait(0.5);
        }
    }
};

TEST_F(DefenderChestScreenTest, APlayerCollectsDoublesAndOpensSmallChests) {
    Enter();
    EXPECT_FALSE(IsOpen<LobbyPvPForm>() || IsOpen<LobbyTabsForm>());
    Click(Part("info button"));
    EXPECT_TRUE(Part("info panel").IsActive());
    PressEscape();
    EXPECT_FALSE(Part("info panel").IsActive());

    chest()->AddCoins(60);
    Wait();
    const int coins = CountOf(Currency::Soft);
    Press("main chest", "get button");
    // Backing out of the question about doubling must leave the 60 coins in the chest; only an
    // answer collects them.
    PressEscape();
    EXPECT_EQ(chest()->GetTotalCoin(), 60);
    Press("main chest", "get button");
    Press("double panel", "no button");
    EXPECT_EQ(CountOf(Currency::Soft), coins + 60);

    chest()->AddCoins(70);
    Wait(0.5);
    const int gems = CountOf(Currency::Hard);
    Press("main chest", "get button");
    Press("double panel", "HARD");
    // The first 60 coins were paid as they were, the next 70 doubled: 60 + 140 = 200.
    EXPECT_EQ(CountOf(Currency::Soft), coins + 200);
    EXPECT_EQ(CountOf(Currency::Hard), gems - 2);
    // The keys follow the 130 coins put into the chest, not the 200 paid out, so there are 13 and
    // not 20.
    EXPECT_EQ(chest()->CurrentKeys(), 13);

    // Brings the keys to 40, enough for the four small chests that the loop opens.
    chest()->AddKeys(27);
    for (int i = 0; i < 4; ++i) {
        Wait(2);
        for (const auto& small : Part("chests").Children()) {
            const auto* button = small->Find("get rewards button");
            if (!small->IsActive() || !button->IsActiveInHierarchy()) continue;
            // Scrolls in thirds, to 0, 1/3, 2/3 and 1, so that the chest of this round is in view;
            // the frame after it moves the button before it is clicked. The cast avoids an integer
            // division, which would give 0 in the first three rounds.
            Part("scroll").GetComponent<Engine::ScrollView>()->SetNormalizedPosition(1, static_cast<float>(i) / 3);
            Frame();
            Click(*button);
            // One chest a round: its reward windows now cover the screen and have to be closed
            // first.
            break;
        }
        CloseRewards();
    }
    EXPECT_EQ(chest()->HasAnyActiveRewards(), 0);
    EXPECT_TRUE(chest()->SmallChestIsCollected(3));

    PressEscape();
    EXPECT_TRUE(IsLobbyOpen());
    EXPECT_EQ(LoggedProblems(), std::vector<std::string>());
}

TEST_F(DefenderChestScreenTest, RewardsLeftByAFinishedEventArePaidOnce) {
    chest()->AddCoins(80);
    chest()->AddKeys(4);
    const auto horlan = Orvex::HorlanLoop::Horlan::Singleton();
    // After 46 hours the event is over, and after 47 the next one has begun. In between, the
    // screen only offers what is left.
    horlan->SetTimeOffset(Engine::TimeSpan::FromHours(46));
    Wait(2);
    const int coins = CountOf(Currency::Soft);
    Enter();
    Wait(2);
    const auto& button = *Part("end event panel").Find("get button");
    Click(button);
    // The second click follows without a wait. If it counted as well, more than the 150 coins
    // expected below would arrive.
    Click(button);
    Wait();
    EXPECT_EQ(CountOf(Currency::Soft), coins + 100 + 50);
    CloseRewards();
    EXPECT_TRUE(IsLobbyOpen());
    EXPECT_FALSE(Find("defender chest button").IsActive());

    horlan->SetTimeOffset(Engine::TimeSpan::FromHours(47));
    Wait(2);
    EXPECT_TRUE(Find("defender chest button").IsActive());
    // The new event starts with an empty chest; nothing of the 80 coins is carried over.
    EXPECT_EQ(chest()->GetTotalCoin(), 0);
}

TEST_F(DefenderChestScreenTest, TheButtonDisappearsOnceEverythingIsCollected) {
    const auto horlan = Orvex::HorlanLoop::Horlan::Singleton();
    horlan->SetTimeOffset(Engine::TimeSpan::FromHours(44));
    Wait(2);
    Enter();
    // Here the event ends while the screen is open, unlike in the test above, where it was over
    // before the player entered.
    horlan->SetTimeOffset(Engine::TimeSpan::FromHours(46));
    Wait(2);
    Press("main chest", "get button");
    Press("double panel", "no button");
    // The small chest's reward is still waiting, so taking the coins must not close the screen.
    EXPECT_TRUE(IsOpen<LobbyDefenderChestForm>());
    chest()->GetSmallChestReward(0);
    Wait();
    CloseRewards();
    PressEscape();
    EXPECT_TRUE(IsLobbyOpen());
    EXPECT_FALSE(Find("defender chest button").IsActive());
    horlan->SetTimeOffset(Engine::TimeSpan::FromHours(47));
    Wait(2);
    EXPECT_TRUE(Find("defender chest button").IsActive());
    EXPECT_TRUE(chest()->IsActive());
}

TEST_F(DefenderChestScreenTest, AVideoDoublesTheCoinsOnlyIfWatchedToTheEnd) {
    // This refers to the game's own config, so the change must come before the screen opens, and
    // the old value is put back at the end.
    auto& type = const_cast<Configs::ChestInfo&>(chest()->GetMainChestInfo()).x2Type;
    const auto oldType = std::exchange(type, Configs::ChestInfo::X2Type::ADS);
    Enter();
    chest()->AddCoins(40);
    const int coins = CountOf(Currency::Soft);
    for (const bool isWatched : {false, true}) {
        Press("main chest", "get button");
        Press("double panel", "ADS");
        Wait(4);
        // The coins stay in the chest while the video runs, in both rounds; what is clicked
        // afterwards decides. The install button gives nothing, so the second round finds the same
        // 40 coins and pays 80.
        EXPECT_EQ(chest()->GetTotalCoin(), 40);
        Click(isWatched ? "close-button" : "install-button");
        Wait(0.5);
    }
    EXPECT_EQ(chest()->GetTotalCoin(), 0);
    EXPECT_EQ(CountOf(Currency::Soft), coins + 80);
    type = oldType;
}

TEST_F(DefenderChestScreenTest, MissingGemsLeadToTheShopAndCollectNothing) {
    // A single gem is too little for the doubling.
    SetCount(*Orvex::Wallet::WalletManager::Singleton(), "Currency/Hard", 1);
    Enter();
    chest()->AddCoins(40);
    Wait(0.5);
    Press("main chest", "get button");
    Press("double panel", "HARD");
    Wait();
    EXPECT_EQ(chest()->GetTotalCoin(), 40);
    EXPECT_TRUE(IsOpen<LobbyBankForm>() && IsOpen<LobbyTabsForm>());
    EXPECT_FALSE(IsOpen<LobbyDefenderChestForm>() || IsOpen<LobbyPvPForm>() || IsOpen<HeroStatsForm>());
    EXPECT_GT(Find("Bank").GetTransform().LocalScale().x, 1) << "the shop's tab has to look selected";
    Wait(3);  // until the message about it has disappeared
    PressEscape();
    // The back key leads from the shop to the lobby, not back to the chest's screen.
    EXPECT_TRUE(IsLobbyOpen());
}

}  // namespace
}  // namespace UI::Forms
