#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/ArenaRewardsController.h"
#include "game/meta/rewards/RewardEvents.h"
#include "tests/game/WholeGameTest.h"
#include "ui/arenas/ArenaProgressForm.h"
#include "ui/bank/LobbyBankForm.h"

namespace UI::Forms {
namespace {

using namespace Contexts::Kernel::Controllers;
using namespace Engine::TestPointer;

class RoadOfCupsTest : public Tessaril::WholeGameTest {
protected:
    static void SetCups(int cups) { ::Controllers::Get<ArenasController>()->SetCups(cups); }
    static int Ready() { return ::Controllers::Get<ArenaRewardsController>()->GetReadyRewardsCount(); }
};

TEST_F(RoadOfCupsTest, ShowsReadyRewardsAndPaysEachOnce) {
    SetCups(70);
    Wait();
    EXPECT_EQ(TextOf("arena button", "number"), "2");
    Click("progress button");
    Wait(2);
    EXPECT_TRUE(IsOpen<ArenaProgressForm>());
    const auto cards = ::Controllers::Get<CardsController>();
    EXPECT_EQ(Ready(), 2);
    Press("claim button");
    Release();
    Press("claim button");
    Release();
    Wait(2);
    EXPECT_EQ(Ready(), 1);
    EXPECT_EQ(cards->GetCollectedFragments("hat-straw"), 3);
    SetCups(2000);
    Wait(3);
    SetCups(9000);
    PressEscape();
    Wait();
    Click("progress button");
    Wait(3);
    EXPECT_EQ(LoggedProblems(), std::vector<std::string>());
}

TEST_F(RoadOfCupsTest, TheUpArrowLeadsToThePlayerThoughARewardWaitsBelow) {
    SetCups(390);
    Wait();
    Click("progress button");
    Wait(2);
    ASSERT_TRUE(Find("scroll up button").IsActive());
    Click("scroll up button");
    Wait(2);
    EXPECT_FALSE(Find("scroll up button").IsActive());
}

TEST_F(RoadOfCupsTest, GivesWayToTheShopWhenCoinsAreMissing) {
    Click("progress button");
    Wait();
    Orvex::EventRouting::EventRouter::Singleton()->Publish(
        LobbyEvents::NotEnoughCurrencyEvent{Configs::Wallet::Currency::Soft, 40});
    Wait();
    EXPECT_TRUE(IsOpen<LobbyBankForm>());
    EXPECT_FALSE(IsOpen<ArenaProgressForm>());
}

}  // namespace
}  // namespace UI::Forms
