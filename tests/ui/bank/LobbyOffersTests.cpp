#include "engine/frame/DeviceTime.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/time/Horlan.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/offers/LobbyOffersController.h"
#include "game/meta/ArenasController.h"
#include "tests/game/WholeGameTest.h"
#include "ui/bank/LobbyOfferButton.h"
#include "ui/bank/LobbyOfferForm.h"
#include "ui/rewards/SingleRewardForm.h"

namespace UI::Forms {
namespace {

using namespace Engine::TestPointer;
using Contexts::Kernel::Controllers::ArenasController;
using Contexts::Kernel::Controllers::LobbyOffersController;
using testing::ElementsAre;
using testing::IsEmpty;

/// The test sets the device clock, which the game's clock follows.
class LobbyOffersTest : public Tessaril::WholeGameTest {
protected:
    LobbyOffersTest() {
        program.reset();
        std::filesystem::remove_all(folder.path / "PersistentData");
        SkipTutorials(folder.path);
        Engine::DeviceTime::SetSource([this] { return clock; });
        RestartGame();
    }
    ~LobbyOffersTest() override { Engine::DeviceTime::SetSource({}); }

    /// Restarts the game some days later.
    void RestartAfter(double days) {
        clock = clock.AddDays(days);
        RestartGame();
        Wait(3);
    }
    static std::vector<std::string> Running() {
        std::vector<std::string> ids;
        for (const auto& offer : ::Controllers::Get<LobbyOffersController>()->GetRunningOffers()) {
            ids.push_back(offer->Id());
        }
        return ids;
    }
    static std::vector<std::string> Buttons() {
        std::vector<std::string> ids;
        for (const auto& button : Find("right buttons").GetComponentsInChildren<LobbyOfferButton>()) {
            ids.push_back(button->OfferConfig()->Id());
        }
        return ids;
    }
    /// The contents that an offer's window lists.
    template <class Form>
    static std::string Contents() {
        const auto form = Orvex::FormManagement::FormManager::Singleton()->GetForm<Form>();
        std::string contents;
        for (const auto& slot : form->GetGameObject().template GetComponentsInChildren<UILobbyOfferContentSlot>()) {
            const auto& icon = *slot->GetGameObject().Find("icon")->template GetComponent<Engine::Image>();
            const auto& count = *slot->GetGameObject().Find("count text")->template GetComponent<Engine::Text>();
            contents += icon.GetSprite()->Name() + " " + count.GetText() + "; ";
        }
        return contents;
    }
    /// The id of the group in which an offer puts this player.
    static std::string Segment(const std::string& id) {
        const auto offers = ::Controllers::Get<LobbyOffersController>();
        for (const auto& offer : offers->GetRunningOffers()) {
            if (offer->Id() == id) return offers->GetOfferGroupConfig(*offer)->Id();
        }
        return "it doesn't run";
    }
    static int Count(const char* id) { return Orvex::Wallet::GetCount(*Orvex::Wallet::WalletManager::Singleton(), id); }
    void CloseRewards() {
        for (int i = 0; i < 50 && IsOpen<SingleRewardForm>(); ++i) {
            TryClickIn<SingleRewardForm>("close button");
            Wait(0.5);
        }
    }

    Engine::DateTime clock{2026, 3, 2, 12, 0, 0, Engine::DateTimeKind::Utc};
};

TEST_F(LobbyOffersTest, EachOpensByItselfOnceAndIsFollowedByTheNext) {
    EXPECT_THAT(Running(), IsEmpty());
    ::Controllers::Get<ArenasController>()->SetCups(300);
    RestartAfter(0);
    Wait(5);  // the screen about the new arena comes first
    ASSERT_TRUE(IsOpen<LobbyOfferForm>());
    EXPECT_EQ(TextOf("lobby offer form", "count"), "2d 00h");
    const auto contents = Contents<LobbyOfferForm>();
    EXPECT_THAT(contents, testing::StartsWith("coin x1500; gem x200; "));
    TryClickIn<LobbyOfferForm>("close");
    Wait();
    EXPECT_THAT(Buttons(), ElementsAre("Starter"));
    Click("lobby offer button");
    Wait();
    EXPECT_EQ(Contents<LobbyOfferForm>(), contents) << "the contents haven't changed";

    RestartAfter(1);
    EXPECT_FALSE(IsOpen<LobbyOfferForm>()) << "it opens by itself only once";
    Click("lobby offer button");
    Wait();
    EXPECT_TRUE(IsOpen<LobbyOfferForm>());
    EXPECT_EQ(Contents<LobbyOfferForm>(), contents) << "the contents survive a restart";
    clock = clock.AddDays(1);
    Wait(2);
    EXPECT_FALSE(IsOpen<LobbyOfferForm>()) << "the offer has ended";
    EXPECT_THAT(Buttons(), IsEmpty());

    RestartAfter(5.1);
    ASSERT_TRUE(IsOpen<LobbyOfferEquipmentForm>());
    EXPECT_EQ(Segment("StarSet"), "star-set-early");
    const int gems = Count("Currency/Hard");
    TryClickIn<LobbyOfferEquipmentForm>("buy button");
    Wait(0.5);
    const auto& store = Find("test store");
    Click(*store.Find("buy button"));
    Wait();
    EXPECT_FALSE(IsOpen<LobbyOfferEquipmentForm>());
    EXPECT_EQ(Count("Currency/Hard"), gems + 500);
    CloseRewards();
    EXPECT_THAT(Buttons(), IsEmpty());

    RestartAfter(5.1);
    EXPECT_THAT(Running(), ElementsAre("Provisions"));
    RestartAfter(30);
    EXPECT_THAT(Running(), IsEmpty()) << "the delay of the next offer begins only when the player returns";
    RestartAfter(5.1);
    EXPECT_THAT(Running(), ElementsAre("StarSet"));
    EXPECT_TRUE(IsOpen<LobbyOfferEquipmentForm>()) << "a new run opens by itself again";
    EXPECT_EQ(Segment("StarSet"), "star-set-late");
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(LobbyOffersTest, UnknownRewardsAreNotSold) {
    using Contexts::Kernel::Persistent::LobbyOffersPersistentDataProvider;
    ::Controllers::Get<ArenasController>()->SetCups(300);
    RestartAfter(0);
    const auto offers = ::Controllers::Get<LobbyOffersController>();
    const auto starter = offers->GetRunningOffers().front();
    const auto group = offers->GetOfferGroupConfig(*starter);
    Orvex::PersistentData::PersistentDataManager::Singleton()
        ->ResolveProvider<LobbyOffersPersistentDataProvider>()
        ->Data()
        .Offers["Starter"] = {
        .Group = group->Id(), .Rewards = {{"a card of long ago", 20}}, .RewardsGroup = group->Id()};
    EXPECT_EQ(offers->GetCachedPayouts(*starter, *group).front().ValuableId, "Currency/Soft");
}

TEST_F(LobbyOffersTest, SettingTheClockBackNeitherProlongsNorStopsThem) {
    clock = clock.AddDays(400);
    ::Controllers::Get<ArenasController>()->SetCups(300);
    RestartAfter(0);
    EXPECT_THAT(Running(), ElementsAre("Starter"));
    RestartAfter(-400);
    EXPECT_THAT(Running(), ElementsAre("Starter"));
    RestartAfter(2.1);
    EXPECT_THAT(Running(), IsEmpty());

    RestartAfter(400);
    clock = clock.AddDays(-400);  // while the game is open
    Wait();
    RestartAfter(5.1);
    EXPECT_THAT(Running(), ElementsAre("Provisions")) << "the offer before it was missed";
}

}  // namespace
}  // namespace UI::Forms
