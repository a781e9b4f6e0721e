#include "engine/frame/DeviceTime.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormEvents.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/time/Horlan.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/bank/BankController.h"
#include "game/features/bank/DailyOffersPersistentData.h"
#include "game/meta/ArenasController.h"
#include "services/bank/BankService.h"
#include "services/sdk/Store.h"
#include "tests/game/WholeGameTest.h"
#include "ui/bank/BankNotices.h"
#include "ui/bank/LobbyBankForm.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/forms/CurrencyCountForm.h"
#include "ui/rewards/ChestRewardForm.h"
#include "ui/rewards/SingleRewardForm.h"

namespace UI::Forms {
namespace {

using namespace Engine::TestPointer;
using Configs::Bank::IOfferConfig;
using Contexts::Kernel::Controllers::BankController;
using Engine::DateTime;
using Engine::TimeSpan;
using Orvex::EventRouting::EventRouter;
using Orvex::HorlanLoop::Horlan;
using testing::IsEmpty;

constexpr const char* Coins = "Currency/Soft";
constexpr const char* Gems = "Currency/Hard";

/// A store that doesn't open before `Open` is called.
class LateStore final : public Sdk::Store {
public:
    void Initialize(Engine::Ref<IListener> newListener, std::vector<ProductDefinition> newDefinitions) override {
        listener = newListener;
        definitions = std::move(newDefinitions);
    }
    void Open() { store->Initialize(listener, definitions); }
    const Product* FindProduct(const std::string& id) const override { return store->FindProduct(id); }
    void InitiatePurchase(const std::string& id) override { store->InitiatePurchase(id); }
    void ConfirmPendingPurchase(const std::string& id) override { store->ConfirmPendingPurchase(id); }

private:
    Engine::Own<Store> store = MakeLocal();
    Engine::Ref<IListener> listener;
    std::vector<ProductDefinition> definitions;
};

class BankTest : public Tessaril::WholeGameTest {
protected:
    BankTest() {
        SetNow(12, 0);
        ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>()->SetCups(
            150);  // equipment can be found from here on
        RestartGame();
        Wait(4);
        const auto count = [this](const Orvex::FormManagement::FormOpeningEvent& event) {
            rewards += event.Form.As<SingleRewardForm>() || event.Form.As<ChestRewardForm>();
        };
        EventRouter::Singleton()->Subscribe<Orvex::FormManagement::FormOpeningEvent>(count);
    }

    /// Sets the game's clock in UTC, `day` days after the first day.
    static void SetNow(int hour, int minute, int day = 0) {
        const DateTime first(2026, 3, 2, 0, 0, 0, Engine::DateTimeKind::Utc);
        Horlan::Singleton()->SetUtcNow(first.AddDays(day) + TimeSpan(hour, minute, 0));
    }
    static int Count(const Orvex::Wallet::ValuableId& id) {
        return Orvex::Wallet::GetCount(*Orvex::Wallet::WalletManager::Singleton(), id);
    }
    static void Give(const char* id, int count) {
        Orvex::Wallet::SetCount(*Orvex::Wallet::WalletManager::Singleton(), id, count);
    }
    static LobbyBankForm& Shop() { return *Orvex::FormManagement::FormManager::Singleton()->GetForm<LobbyBankForm>(); }
    static const Orvex::Bank::BaseOfferItem& Item(const std::string& offer) {
        for (const auto& item : Shop().Items()) {
            if (item->Config()->Name() == offer) return *item;
        }
        throw std::runtime_error("The shop has no " + offer);
    }
    static bool IsAvailable(const std::string& offer) { return Item(offer).ConfirmButton()->IsInteractable(); }
    /// Whether an offer is in the visible part of the list.
    static bool IsVisible(const std::string& offer) {
        const auto y = ScreenPositionOf(Item(offer).GetGameObject()).y;
        return y > 0 && y < static_cast<float>(Engine::Screen::Size().y);
    }
    static std::string PriceOf(const std::string& offer) {
        return Item(offer)
            .ConfirmButton()
            ->GetGameObject()
            .Find("simple price label")
            ->GetComponent<Engine::Text>()
            ->GetText();
    }
    /// Scrolls to an offer and presses its button.
    void Press(const std::string& offer) {
        const auto group = Item(offer).Config().As<IOfferConfig>()->Group();
        EventRouter::Singleton()->Publish(LobbyEvents::SelectBankGroupEvent{group});
        Wait(1.5);
        Click(Item(offer).ConfirmButton()->GetGameObject());
        Wait(0.5);
    }
    /// Closes all reward windows. Returns how many have opened since the last call.
    int CloseRewards() {
        while (IsOpen<SingleRewardForm>() || IsOpen<ChestRewardForm>()) {
            TryClickIn<SingleRewardForm>("close button") || TryClickIn<ChestRewardForm>("close button");
            TryClickIn<ChestRewardForm>("open now button");
            Wait(0.5);
        }
        return std::exchange(rewards, 0);
    }

    int rewards = 0;  // reward windows that have opened
};

TEST_F(BankTest, EachOfferIsPaidForInItsOwnWay) {
    Give(Coins, 1000);
    Give(Gems, 100);
    Click("Bank");
    Wait();
    ASSERT_TRUE(IsOpen<LobbyBankForm>());

    Press("daily-gift");
    EXPECT_EQ(Count(Coins), 1050);
    CloseRewards();
    EXPECT_FALSE(IsAvailable("daily-gift"));

    const auto card = Item("daily-spell").Config()->Payouts().front();
    const int fragments = Count(card.ValuableId());
    Press("daily-spell");
    EXPECT_EQ(Count(Coins), 1050 - 80 * card.Quantity());
    EXPECT_EQ(Count(card.ValuableId()), fragments + card.Quantity());
    CloseRewards();
    EXPECT_FALSE(IsAvailable("daily-spell"));

    Press("coins-200");
    EXPECT_EQ(Count(Gems), 95);
    CloseRewards();

    Press("chest-silver");
    EXPECT_TRUE(IsOpen<ChestRewardForm>());
    EXPECT_EQ(Count("BankChest/Silver"), 0);
    CloseRewards();

    const int gems = Count(Gems);
    Press("gems-50");
    Click(*Find("test store").Find("buy button"));
    Wait(0.5);
    EXPECT_EQ(Count(Gems), gems + 50);
    CloseRewards();
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(BankTest, GoodsShowWhatThePlayerHasFoundMeanwhile) {
    Click("Bank");
    Wait();
    const auto& gear = Item("daily-gear");
    const auto label = [&] {
        const auto& card = *gear.GetGameObject().Find("equip icon");
        const auto& level = *card.Find("level label")->GetComponent<Engine::Text>();
        return card.Find("new label")->IsActive() ? "New!" : level.GetText();
    };
    EXPECT_EQ(label(), "New!");
    Give(gear.Config()->Payouts().front().ValuableId().Id().c_str(), 3);
    EXPECT_EQ(label(), "Found");
}

TEST_F(BankTest, AnUnaffordableOfferLeadsToTheMissingCurrency) {
    Give(Gems, 0);
    Click("Bank");
    Wait();
    Press("chest-gold");
    EXPECT_EQ(TextOf("popup text form", "label"), "Not enough gems");
    Wait(1.5);
    EXPECT_TRUE(IsVisible("gems-320"));
    EXPECT_FALSE(IsVisible("daily-gift"));
}

TEST_F(BankTest, VideosFillTheBagAndHaveACooldown) {
    Give(Coins, 0);
    Give(Gems, 0);
    Click("Bank");
    Wait();
    for (int watched = 1; watched <= 3; ++watched) {
        EXPECT_EQ(PriceOf("ads-bag"), "Watch");
        Press("ads-bag");
        Wait(5);
        Click("close-button");
        Wait();
        EXPECT_EQ(CloseRewards(), watched < 3 ? 1 : 3);
        EXPECT_EQ(TextOf("advertisement pack container", "value"), Engine::Format("{0}/3", watched % 3));
        EXPECT_THAT(PriceOf("ads-bag"), testing::StartsWith("03h:5"));
        EXPECT_FALSE(IsAvailable("ads-bag"));
        SetNow(12 + 4 * watched, watched);
        Wait(1.2);
    }
    EXPECT_EQ(Count(Coins), 3 * 20 + 100);
    EXPECT_EQ(Count(Gems), 3);
}

TEST_F(BankTest, GoodsStayForTheDayUnlessAVideoReplacesThem) {
    const auto dailyOffers = [] {
        std::vector<std::string> all;
        for (const auto& offer :
             Orvex::Bank::BankService::Singleton()->GetOffers<Configs::Bank::IGeneratedDailyOffer>()) {
            const auto payout = offer.As<Orvex::Bank::BaseOfferConfig>()->Payouts().front();
            all.push_back(Engine::Format("{0} {1}", payout.Quantity(), payout.ValuableId().Id()));
        }
        return all;
    };
    Give(Coins, 1000);
    Click("Bank");
    Wait();
    const auto today = dailyOffers();
    Press("daily-spell");
    CloseRewards();
    RestartGame();
    EXPECT_EQ(dailyOffers(), today);
    Click("Bank");
    Wait();
    EXPECT_FALSE(IsAvailable("daily-spell"));

    Press("daily-refresh");
    Wait(5);
    Click("close-button");
    Wait();
    const auto others = dailyOffers();
    EXPECT_NE(others, today);
    EXPECT_TRUE(IsAvailable("daily-spell"));
    EXPECT_FALSE(IsAvailable("daily-refresh"));

    SetNow(8, 0, 1);
    RestartGame();
    EXPECT_NE(dailyOffers(), others);
    Click("Bank");
    Wait();
    EXPECT_TRUE(IsAvailable("daily-gift"));
    EXPECT_TRUE(IsAvailable("daily-refresh"));
}

TEST_F(BankTest, UnknownGoodsAreReplaced) {
    using Contexts::Kernel::Persistent::DailyOffersPersistentDataProvider;
    const auto record =
        Orvex::PersistentData::PersistentDataManager::Singleton()->ResolveProvider<DailyOffersPersistentDataProvider>();
    record->Data().Offers["daily-spell"].PayoutId = "a card of long ago";
    record->Save();
    RestartGame();
    Click("Bank");
    Wait();
    EXPECT_NE(Item("daily-spell").Config()->Payouts().front().ValuableId(), "a card of long ago");
}

TEST_F(BankTest, TheShopIsClosedUntilTheStoreOpens) {
    RestartGame("Lobby", [] { Sdk::Store::SetInstance(Engine::Make<LateStore>()); });
    Click("Bank");
    Wait(2);
    EXPECT_TRUE(IsOpen<BankNotAvailableForm>());
    EXPECT_FALSE(IsOpen<LobbyBankForm>());
    dynamic_cast<LateStore&>(Sdk::Store::Instance()).Open();
    Wait();
    EXPECT_FALSE(IsOpen<BankNotAvailableForm>());
    EXPECT_TRUE(IsOpen<LobbyBankForm>());
    EXPECT_TRUE(IsAvailable("daily-spell"));
}

TEST_F(BankTest, AChestThatWasPaidForElsewhereOpensInTheShop) {
    Give("BankChest/Gold", 2);
    Wait(0.2);
    EXPECT_FALSE(IsOpen<ChestRewardForm>());
    Click("Bank");
    Wait(0.5);
    EXPECT_EQ(Count("BankChest/Gold"), 0);
    EXPECT_EQ(CloseRewards(), 2);
}

TEST_F(BankTest, AnAbsurdNumberOfChestsIsHarmless) {
    Give("BankChest/Gold", 2'000'000'000);
    Click("Bank");
    Wait(0.5);
    EXPECT_TRUE(IsOpen<ChestRewardForm>());
    EXPECT_LT(Count("BankChest/Gold"), 2'000'000'000);
}

/// The gift is free once a day; the bag has a cooldown of four hours.
TEST_F(BankTest, VideosReturnAfterTheirCooldownOrAtMidnight) {
    const struct {
        int usedHour, usedMinute, day, hour, minute;
        bool isFree, isAvailable;
        double waitMinutes;
    } rows[] = {
        {12, 0, 0, 12, 1, false, false, 239}, {12, 0, 0, 15, 58, false, false, 2}, {12, 0, 0, 16, 1, false, true, 0},
        {23, 0, 0, 23, 40, false, false, 20}, {23, 0, 1, 0, 10, true, true, 0},    {12, 0, 1, 11, 0, true, true, 0},
    };
    const auto bank = [] { return ::Controllers::Get<BankController>(); };
    EXPECT_TRUE(bank()->IsAdsFree("daily-gift"));
    EXPECT_FALSE(bank()->IsAdsFree("ads-bag")) << "the bag always costs a video";
    for (const auto& row : rows) {
        SetNow(row.usedHour, row.usedMinute);
        bank()->UseAds("daily-gift");
        bank()->UseAds("ads-bag");
        Wait(0.1);
        RestartGame();
        SetNow(row.hour, row.minute, row.day);
        EXPECT_EQ(bank()->IsAdsFree("daily-gift"), row.isFree);
        EXPECT_EQ(bank()->IsAdsAvailable("ads-bag", 240), row.isAvailable);
        if (row.isAvailable) continue;
        EXPECT_NEAR(bank()->GetAdsWaitingTime("ads-bag", 240).TotalMinutes(), row.waitMinutes, 1);
    }
}

}  // namespace
}  // namespace UI::Forms
