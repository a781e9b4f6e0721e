#include "engine/canvas/ScrollView.h"
#include "engine/scene/Template.h"
#include "game/app/ControllersLocator.h"
#include "game/features/pass/BattlePassController.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "services/sdk/TestStore.h"
#include "tests/engine/files/PowerCut.h"
#include "tests/game/WholeGameTest.h"
#include "ui/bank/BankNotices.h"
#include "ui/pass/BattlePassForm.h"
#include "ui/rewards/SingleRewardForm.h"

namespace UI::Forms {
namespace {

using namespace Contexts::Kernel::Controllers;
using namespace Engine::TestPointer;
using Configs::Wallet::Currency;

class BattlePassTest : public Tessaril::WholeGameTest {
protected:
    static BattlePassController& Pass() { return *::Controllers::Get<BattlePassController>(); }
    static int Count(Currency currency) { return ::Controllers::Get<CurrencyController>()->GetCount(currency); }

    /// Upgrades cards until might has reached this value.
    void RaiseMight(int might) {
        const auto cards = ::Controllers::Get<CardsController>();
        for (int grade = 1; Pass().MightCount() < might; ++grade) {
            for (const auto& [id, card] : cards->AllCards()) {
                if (Pass().MightCount() < might) cards->ForceSetGrade(id, grade);
            }
        }
        Wait(0.5);
    }
    /// Closes all reward windows.
    void CloseRewards() {
        for (int i = 0; i < 20; ++i) {
            TryClickIn<SingleRewardForm>("close button");
            Wait(0.5);
        }
    }
    static Engine::GameObject& RowSide(int row, const std::string& name) {
        int index = -1;
        for (const auto& child : Find("battle pass form").Find("content")->Children()) {
            if (child->Name() != "row" || child->IsCondemned() || !child->IsActive()) continue;
            if (++index == row) return *child->Find(name);
        }
        throw std::runtime_error("There is no such row");
    }
};

TEST_F(BattlePassTest, APlayerClimbsCollectsBuysThePassAndCollectsTheRest) {
    EXPECT_FALSE(Find("battle pass button").IsActive());
    RaiseMight(7);
    EXPECT_TRUE(Find("battle pass button").IsActive());
    EXPECT_EQ(TextOf("battle pass button", "number"), "2");

    Click("battle pass button");
    Wait(3);
    EXPECT_TRUE(IsOpen<BattlePassForm>());
    EXPECT_EQ(Pass().LastMightCount(), Pass().MightCount());
    const int coins = Count(Currency::Soft);
    Click(*RowSide(0, "free rewards").Find("get reward button"));
    EXPECT_EQ(Count(Currency::Soft), coins + 100);
    CloseRewards();
    EXPECT_FALSE(RowSide(0, "free rewards").Find("get reward button")->IsActive());
    EXPECT_FALSE(RowSide(0, "paid rewards").Find("get reward button")->IsActive());

    Click("show offer panel button");
    Wait(0.5);
    EXPECT_EQ(TextOf("offer panel", "caption"), "$5.99");
    PressEscape();
    EXPECT_FALSE(Find("offer panel").IsActive());
    EXPECT_TRUE(IsOpen<BattlePassForm>());
    Click("show offer panel button");
    Wait(0.5);
    Click(*Find("offer panel").Find("buy button"));
    Wait(0.5);
    const int gems = Count(Currency::Hard);
    Click(*Find("test store").Find("buy button"));
    Wait(0.5);
    EXPECT_EQ(Count(Currency::Hard), gems + 200);
    EXPECT_FALSE(Find("offer panel").IsActive());
    CloseRewards();
    Click(*RowSide(0, "paid rewards").Find("get reward button"));
    EXPECT_EQ(Count(Currency::Hard), gems + 220);
    CloseRewards();

    RestartGame();
    int readyCount = 0;
    EXPECT_TRUE(Pass().RewardsIsReady(readyCount));
    EXPECT_EQ(readyCount, 2) << "the free and the paid reward of the second mark";
}

TEST_F(BattlePassTest, APurchaseConfirmedAfterARestartOpensThePaidSide) {
    RaiseMight(4);
    Pass().BuyBattlePass();
    Wait(0.5);
    const int gems = Count(Currency::Hard);
    Engine::CutPower(folder.path, [this] { program.reset(); });
    folder.Write("TestStore.json", R"([{"Id": "late", "ProductId": "tessaril.star-pass"}])");
    RestartGame();
    EXPECT_TRUE(Pass().GetCurrentBattlePassData().OfferIsBought);
    EXPECT_EQ(Count(Currency::Hard), gems + 200);
    RestartGame();
    EXPECT_EQ(Count(Currency::Hard), gems + 200);
}

TEST_F(BattlePassTest, ARecordWithoutAllMarksIsCompletedAndLosesNothing) {
    program.reset();
    folder.Write("PersistentData/BattlePass.json", R"({"HasState": true, "CurrentBattlePassIndex": 7,
        "BattlePassesData": [{"OfferIsBought": true, "FreeRewardsIsCollected": {"0": true}}]})");
    RestartGame();
    RaiseMight(7);
    int readyCount = 0;
    EXPECT_TRUE(Pass().RewardsIsReady(readyCount));
    EXPECT_EQ(readyCount, 3) << "both paid rewards and the second free one";

    program.reset();
    folder.Write("PersistentData/BattlePass.json", R"({"HasState": true})");
    RestartGame();
    EXPECT_TRUE(Pass().RewardsIsReady(readyCount));
    EXPECT_EQ(readyCount, 2);
    EXPECT_THAT(LoggedProblems(), testing::IsEmpty());
}

TEST_F(BattlePassTest, AMissingStoreIsReportedAndNothingStaysLocked) {
    program.reset();
    program.emplace(Engine::ProgramOptions{.window = false});
    Engine::Application::SetDataFolder(folder.path);
    Sdk::Store::SetInstance(Engine::Make<Sdk::TestStore>(
        std::deque<Sdk::TestStore::Outcome>(), Sdk::StoreFailureReason::PurchasingUnavailable));
    Tessaril::Start();
    WaitForContext("Lobby");
    RaiseMight(4);
    Click("battle pass button");
    Wait();
    Click("show offer panel button");
    Wait(0.5);
    EXPECT_TRUE(IsOpen<BankNotAvailableTopmostForm>());
    EXPECT_FALSE(Find("offer panel").IsActive());
    PressEscape();
    EXPECT_FALSE(IsOpen<BankNotAvailableTopmostForm>());
    PressEscape();
    EXPECT_FALSE(IsOpen<BattlePassForm>());
}

TEST_F(BattlePassTest, TheInfoOfTheLowestRowScrollsIntoView) {
    RaiseMight(4);
    Click("battle pass button");
    Wait();
    Click(*RowSide(3, "paid rewards").Find("reward"));
    Wait(1.5);
    const auto bottom = [](const Engine::RectTransform& rect) {
        return rect.TransformPoint({rect.LocalRect().min, 0}).y;
    };
    const auto list = Find("battle pass form").GetComponentInChildren<Engine::ScrollView>();
    EXPECT_GE(bottom(*RowSide(3, "reward info").GetRect()), bottom(list->Viewport()));
}

TEST_F(BattlePassTest, TheBarIsEquallyLongBetweenAllMarks) {
    const auto form = Engine::Assets::Load<Engine::Template>("Pass/BattlePassForm")->Instantiate();
    const auto bar = form->GetComponentInChildren<BattlePass::BattlePassProgressBar>(true);
    bar->Init({{.Value = 10}, {.Value = 20}, {.Value = 40}}, 30, 30);
    for (const auto& [might, progress] :
         {std::pair{5, 0.0f}, {10, 0.0f}, {15, 0.25f}, {30, 0.75f}, {40, 1.0f}, {90, 1.0f}}) {
        EXPECT_FLOAT_EQ(bar->GetLinearProgress(static_cast<float>(might)), progress) << might;
    }
    bar->Init({}, 30, 0);
    EXPECT_EQ(bar->GetLinearProgress(30), 0) << "without marks it is empty";
}

}  // namespace
}  // namespace UI::Forms
