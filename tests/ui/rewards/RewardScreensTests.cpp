#include "engine/canvas/CanvasGroup.h"
#include "engine/files/WholeFile.h"
#include "framework/events/EventRouter.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/meta/rewards/RewardsController.h"
#include "tests/engine/SetField.h"
#include "tests/game/battle/DuelTest.h"
#include "ui/arenas/UIRewardCountIcon.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/forms/LevelUpForm.h"
#include "ui/lobby/forms/NewArenaForm.h"
#include "ui/rewards/ChestOpenForm.h"
#include "ui/rewards/ChestRewardForm.h"
#include "ui/rewards/FlyingIconsForm.h"
#include "ui/rewards/SingleRewardForm.h"

namespace UI::Forms {
namespace {

using namespace Contexts::Kernel::Controllers;
using namespace Engine::TestPointer;
using testing::IsEmpty;

class RewardScreensTest : public Tessaril::WholeGameTest {
protected:
    static auto Chests() { return ::Controllers::Get<ChestsController>(); }
    static auto Rewards() { return ::Controllers::Get<RewardsController>(); }
    static int Count(const std::string& id) {
        return Orvex::Wallet::GetCount(*Orvex::Wallet::WalletManager::Singleton(), id);
    }
    /// Adds the first arena's wooden, silver or golden chest.
    static int Add(int kind) {
        const auto arena = ::Controllers::Get<ArenasController>()->GetArenaConfig(0);
        return Chests()->AddChest(*arena->WinChests().at(kind).Content(), false);
    }
    static void PressClose(const std::string& form) {
        Press(ScreenPositionOf(*Find(form).Find("close button")));
        Release();
    }
    /// What the player will own with the contents of a chest.
    std::map<std::string, int> CountsAfterOpening(int index) {
        ChestsController::ChestData chest;
        Chests()->TryGetChestData(index, chest);
        std::map<std::string, int> expected;
        for (const auto& [id, count] : chest.Rewards) expected[id] = Count(id) + count;
        return expected;
    }
    static std::map<std::string, int> CurrentCounts(const std::map<std::string, int>& ids) {
        auto now = ids;
        for (auto& [id, count] : now) count = Count(id);
        return now;
    }
};

TEST_F(RewardScreensTest, AChestIsPaidForAndOpenedItemByItem) {
    Add(1);
    EXPECT_EQ(TextOf("arena chest", "timer label"), "15m");
    Click("arena chest");
    Wait();
    ASSERT_TRUE(IsOpen<ChestOpenForm>());
    EXPECT_EQ(TextOf("chest open form", "title"), "Silver chest");
    auto expected = CountsAfterOpening(0);
    Click("open now");
    Wait(0.5);
    EXPECT_FALSE(IsOpen<ChestOpenForm>());
    ASSERT_TRUE(IsOpen<ChestRewardForm>());
    EXPECT_EQ(CurrentCounts(expected), expected);
    EXPECT_EQ(Chests()->GetChestStatus(0), ChestsController::ChestStatus::None);
    EXPECT_EQ(TextOf("soft button", "count"), "100");  // counts up when the coins have landed

    Click("tap to continue");
    for (std::size_t i = 0; i < expected.size(); ++i) {
        EXPECT_TRUE(Find("rewarding group").IsActive()) << i;
        Wait(1.6);
        Click("next reward");
        Wait(0.4);
    }
    EXPECT_TRUE(Find("result reward group").IsActive());
    PressClose("chest reward form");
    Wait();
    EXPECT_FALSE(IsOpen<ChestRewardForm>());
    EXPECT_EQ(CurrentCounts(expected), expected);
    EXPECT_EQ(TextOf("soft button", "count"), "100");
    Wait(2);
    EXPECT_EQ(TextOf("soft button", "count"), std::to_string(expected.at("Currency/Soft")));
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(RewardScreensTest, SpendingCoinsInFlightKeepsThePurseCorrect) {
    auto& wallet = *Orvex::Wallet::WalletManager::Singleton();
    Orvex::Wallet::AddCount(wallet, "Currency/Soft", 200);
    Rewards()->QueueSingleRewardForm("Currency/Soft", 200);
    Wait();
    EXPECT_EQ(TextOf("soft button", "count"), "100");
    Orvex::Wallet::TrySpend(wallet, "Currency/Soft", 250);
    Wait();
    EXPECT_EQ(TextOf("soft button", "count"), "50");
}

TEST_F(RewardScreensTest, LeavingWhileAChestOpensLosesNothingAndPaysNothingTwice) {
    for (const double moment : {0.1, 1.5, 3.0, 6.0}) {
        const int index = Add(0);
        Chests()->TrySpeedup(index);
        const auto expected = CountsAfterOpening(index);
        Click("arena chest");
        Wait(moment);
        if (moment > 2) Click("tap to continue");
        Wait(0.3);
        RestartGame();
        EXPECT_EQ(CurrentCounts(expected), expected) << moment;
        EXPECT_EQ(Chests()->GetChestStatus(index), ChestsController::ChestStatus::None) << moment;
    }
}

TEST_F(RewardScreensTest, EveryKindOfRewardIsShownAndCanBeTaken) {
    const std::vector<std::string> all{"Currency/Soft", "Currency/Hard",   "Currency/Portals_Entry_Token",
                                       "Score/HeroExp", "Score/ArenaCups", "ignite",
                                       "staff-ember",   "hat-straw",       "cape-travel"};
    for (const auto& id : all) Rewards()->QueueSingleRewardForm(id, 3);
    for (const auto& id : all) {
        EXPECT_TRUE(IsOpen<SingleRewardForm>()) << id;
        PressClose("single reward form");  // too early
        Wait(1.2);
        EXPECT_TRUE(IsOpen<SingleRewardForm>()) << id;
        PressEscape();
        Wait(0.1);
    }
    EXPECT_FALSE(IsOpen<SingleRewardForm>());
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(RewardScreensTest, ExcessChestsAreOpenedOrLostBeforeAnythingElse) {
    for (int i = 0; i < 5; ++i) Add(0);
    EXPECT_TRUE(Chests()->HasExcessChest());
    RestartGame();
    ASSERT_TRUE(IsOpen<ChestOpenForm>());
    PressEscape();
    ASSERT_TRUE(IsOpen<ChestOpenForm>());
    Click("lose button");
    Wait();
    ASSERT_TRUE(IsOpen<ChestOpenForm>());
    Click("open now");
    Wait(0.5);
    ASSERT_TRUE(IsOpen<ChestRewardForm>());
    Click("open now button");
    Wait(0.5);
    PressClose("chest reward form");
    Wait();
    EXPECT_FALSE(IsOpen<ChestOpenForm>());
    EXPECT_FALSE(Chests()->HasExcessChest());
}

TEST_F(RewardScreensTest, OpeningAReadyChestMakesRoomForAnExcessOne) {
    for (int i = 0; i < 4; ++i) Add(i == 3 ? 1 : 0);
    ChestsController::ChestData won;
    ASSERT_TRUE(Chests()->TryGetChestData(3, won));
    Chests()->ForceSetChestReadyTime(1, {});
    Wait(2);
    Click("Clans");
    Click("PvP");
    Wait();
    ASSERT_TRUE(IsOpen<ChestOpenForm>());
    EXPECT_FALSE(Find("lose button").IsActiveInHierarchy());
    Click("open ready button");
    Wait();
    ASSERT_TRUE(IsOpen<ChestRewardForm>());
    Click("open now button");
    Wait();
    PressClose("chest reward form");
    Wait();
    ChestsController::ChestData moved;
    EXPECT_TRUE(Chests()->TryGetChestData(1, moved));
    EXPECT_EQ(moved.SkinId, won.SkinId);
    EXPECT_EQ(moved.Status, ChestsController::ChestStatus::Opening);
    EXPECT_FALSE(Chests()->HasExcessChest());
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(RewardScreensTest, AChestWithAnUnknownSkinIsPaidOutAndBlocksNoOther) {
    program.reset();
    Engine::WriteWholeFile(folder.path / "PersistentData/Chests.json", R"({"SlotsCount": 3, "Chests": [
        {"SkinId": "forgotten", "Status": 3, "Rewards": {"Currency/Soft": 7}},
        {"SkinId": "wood", "Status": 3, "Rewards": {"Currency/Soft": 5}}]})");
    RestartGame();
    EXPECT_EQ(Count("Currency/Soft"), 107);
    EXPECT_EQ(Chests()->GetChestStatus(0), ChestsController::ChestStatus::None);
    Click("arena chest");
    EXPECT_EQ(Count("Currency/Soft"), 112);
}

TEST_F(RewardScreensTest, FlyingCoinsArriveOnceHoweverTheirFlightEnds) {
    const auto coins = Engine::Make<Configs::ArenaProgressRewardConfig>();
    const auto card = Engine::Make<Configs::ArenaProgressRewardConfig>();
    using Configs::PredefinedRewardInfo;
    using Orvex::Grimcase::SerializableNullable;
    Engine::SetField(*coins, "predefinedReward", SerializableNullable(PredefinedRewardInfo{"Currency/Soft", 50}));
    Engine::SetField(*card, "predefinedReward", SerializableNullable(PredefinedRewardInfo{"ignite", 3}));
    const auto start = [&] {
        const Engine::Ref<Engine::GameObject> icon = &Find("battle button");
        Rewards()
            ->StartFlyIconsThenShowRewardsAsync({card, coins}, {{"Currency/Soft", icon}, {"ignite", icon}}, "quest", "")
            .Forget();
        EXPECT_FALSE(icon->IsActive());
        Wait(0.5);
        EXPECT_FALSE(IsOpen<SingleRewardForm>());
        EXPECT_EQ(Count("ignite") % 3, 0);
    };
    start();
    EXPECT_EQ(Count("Currency/Soft"), 100);
    Wait(2);
    EXPECT_EQ(Count("Currency/Soft"), 150);
    EXPECT_TRUE(IsOpen<SingleRewardForm>());
    RestartGame();
    EXPECT_EQ(Count("Currency/Soft"), 150);
    start();
    RestartGame();
    EXPECT_EQ(Count("Currency/Soft"), 200);
    EXPECT_EQ(Count("ignite"), 6);

    // Without a visible purse the coins are shown in a window instead.
    Engine::Task<> flight;
    Click("arena button");
    EXPECT_FALSE(Rewards()->TryStartFlyIcon({"Currency/Soft", 50}, &Find("Clans"), flight))
        << "the form's heading covers the purse";
    PressEscape();
    Orvex::EventRouting::EventRouter::Singleton()->Publish(LobbyEvents::ChangeLobbyTab{LobbyTabType::Clans});
    Rewards()->StartFlyIconsThenShowRewardsAsync({coins}, {{"Currency/Soft", &Find("Clans")}}, "quest", "").Forget();
    EXPECT_EQ(Count("Currency/Soft"), 250);
    EXPECT_TRUE(IsOpen<SingleRewardForm>());
}

TEST_F(RewardScreensTest, ACardFliesToTheDecksTab) {
    const auto icons = Orvex::FormManagement::FormManager::Singleton()->GetForm<FlyingIconsForm>();
    icons->Open();
    const auto flight = icons->AnimateCardIcon(&Find("battle button"), "ignite");
    Wait(0.5);
    EXPECT_FALSE(flight.IsEnded());
    Wait(2);
    EXPECT_TRUE(flight.IsEnded());
}

TEST_F(RewardScreensTest, ThePurseWaitsForEachOfTwoPurchases) {
    const auto count = [] { return TextOf("soft button", "count"); };
    const auto buy = [] {
        Rewards()->ApplyReward("Currency/Soft", 200, "bank", "");
        Rewards()->QueueSingleRewardForm("Currency/Soft", 200);
    };
    buy();
    Wait(1.6);
    PressClose("single reward form");
    Wait(0.2);
    buy();
    Wait(3);
    EXPECT_EQ(count(), "300") << "the second 200 are still in their window";
    PressClose("single reward form");
    Wait(3);
    EXPECT_EQ(count(), "500");
}

TEST_F(RewardScreensTest, SeveralRewardsAlwaysEndWithTheirCallback) {
    const auto form = Orvex::FormManagement::FormManager::Singleton()->GetForm<MultipleRewardForm>();
    int callbackCount = 0;
    form->OpenWithRewards({}, [&] { ++callbackCount; });
    EXPECT_EQ(callbackCount, 1);
    Wait();
    form->OpenWithRewards({{"Currency/Soft", 5}, {"ignite", 3}}, [&] { ++callbackCount; });
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(callbackCount, 1);
        Wait(1.3);
        Click("next button");
        Wait(0.3);
    }
    EXPECT_EQ(callbackCount, 2);
    form->OpenWithRewards({{"ignite", 3}}, [&] { ++callbackCount; });
    Wait(0.2);
    form->Close();
    EXPECT_EQ(callbackCount, 3);
}

using WonDuelTest = Contexts::Game::DuelTest;

TEST_F(WonDuelTest, ItsChestIsShownInTheLobby) {
    BeginDuel(1);
    game->RemotePlayer()->HealthComponent()->ForceSetHealth(0);
    LeaveDuel();
    Wait(2);
    const auto chests = ::Controllers::Get<ChestsController>();
    EXPECT_EQ(chests->GetChestStatus(0), ChestsController::ChestStatus::Opening);
    EXPECT_EQ(chests->ChestToAnimateIndex(), -1);
    EXPECT_EQ(Find("arena chest").GetComponent<Engine::CanvasGroup>()->Alpha(), 1);
    EXPECT_EQ(::Controllers::Get<ArenasController>()->GetCupsCount(), 30);
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(WonDuelTest, ItsChestLandsAfterTheNewArenaAndLevelAreCelebrated) {
    BeginDuel(1);
    game->RemotePlayer()->HealthComponent()->ForceSetHealth(0);
    AddCount(*Orvex::Wallet::WalletManager::Singleton(), "Score/ArenaCups", 100);
    AddCount(*Orvex::Wallet::WalletManager::Singleton(), "Score/HeroExp", 50);
    AddCount(*Orvex::Wallet::WalletManager::Singleton(), "hat-straw", 3);
    LeaveDuel();
    const auto chest = [] { return Find("arena chest").GetComponent<Engine::CanvasGroup>()->Alpha(); };
    Wait(4);
    EXPECT_TRUE(IsOpen<NewArenaForm>()) << "it stays open until a tap";
    EXPECT_EQ(TextOf("new arena form", "arena name label"), "Harbour");
    EXPECT_EQ(Find("new cards").GetComponentsInChildren<ArenaProgress::UIRewardCountIcon>().size(), 2u)
        << "the hat was found before, so it isn't new";
    EXPECT_TRUE(TryClickIn<NewArenaForm>("close button"));
    Wait(4);
    EXPECT_TRUE(IsOpen<LevelUpForm>());
    EXPECT_EQ(TextOf("level up form", "level text"), "2");
    EXPECT_EQ(chest(), 0);
    EXPECT_TRUE(TryClickIn<LevelUpForm>("close button"));
    Wait(3);
    EXPECT_EQ(chest(), 1);
}

}  // namespace
}  // namespace UI::Forms
