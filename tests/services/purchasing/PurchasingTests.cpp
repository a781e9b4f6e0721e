/*
 * Runs purchases against a test store with scripted answers and checks that paid goods arrive
 * once, whatever interrupts the program. A purchase goes from an order in the journal to a payment
 * in the store's own file, then to the success event, whose listener in the fixture adds and saves
 * gems, and last to the confirmation that removes the payment from that file. Journal, goods and
 * store file are all on disk, so a restart in between shows what the service makes of them. Open
 * has to come before Buy, and the steps then drive the purchase forward.
 */
#include "engine/files/WholeFile.h"
#include "engine/frame/MainThread.h"
#include "framework/persistence/PersistentDataLocker.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/purchasing/PurchasingBridges.h"
#include "services/purchasing/PurchasingService.h"
#include "services/purchasing/StelarPurchasing.h"
#include "services/sdk/Journal.h"
#include "services/sdk/TestStore.h"
#include "tests/engine/files/PowerCut.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::Purchasing {
namespace {

using Sdk::PurchaseFailureReason;
using Sdk::TestStore;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;
using Payment = TestStore::Payment;
using Outcomes = std::deque<TestStore::Outcome>;

/// What the player has received, saved like all other goods.
struct GoodsPersistentData : PersistentData::IPersistentData {
    int Gems = 0;

    BOOST_DESCRIBE_CLASS(GoodsPersistentData, (), (Gems), (), ())
};
class GoodsProvider final : public PersistentData::PersistentDataProvider<GoodsPersistentData> {};

class PurchasingTest : public ServicesTest {
protected:
    PurchasingTest() {
        Engine::Classes::Add<PurchasingConfig, PurchasingProductsConfig, PurchasingCountriesConfig>();
        // The prefix and the inAppId make the store's id, so "gems" becomes "shop.gems". InApp_2
        // has no entry, which the misuse test relies on.
        WriteConfig("Purchasing", R"({
            "type": "PurchasingConfig", "inAppPrefix": "shop.",
            "products": {"type": "PurchasingProductsConfig", "configs": [
                {"storeIapId": "StoreIap/InApp_1", "inAppId": "gems", "price": 1.99},
                {"storeIapId": "StoreIap/InApp_55", "inAppId": "pass", "price": 4.99, "type": "NonConsumable"}]},
            "countries": {"type": "PurchasingCountriesConfig", "configs": [
                {"languageCode": "en", "currencyCode": "USD",
                 "products": [{"StoreIapId": "StoreIap/InApp_1", "Title": "A few gems"}]}]}})");
        Write("Resources/Orvex/NuvraAdapterSettings.asset", R"({"type": "NuvraAdapterSettings"})");
        StartProgram();
    }

    /// Opens the store and starts the service, as the program does at its start.
    void Open(Outcomes outcomes = {}, std::optional<Sdk::StoreFailureReason> refusal = {}) {
        Sdk::Store::SetInstance(Engine::Make<TestStore>(std::move(outcomes), refusal));
        Adapters::AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Stelar::StelarAdapter>().Forget();
        service = PurchasingService::Singleton();
        // The listeners come before the initialization, so that a payment left over from an
        // earlier run finds them when it is delivered.
        Subscribe<PurchaseSuccessEvent>([this](const PurchaseSuccessEvent& event) {
            successes.push_back(event);
            // A purchase without payouts adds nothing; otherwise the first payout counts, so Buy
            // brings 50 gems.
            Goods().Data().Gems += event.Payouts.empty() ? 0 : event.Payouts.front().Quantity;
            Goods().Save();
        });
        Subscribe<PurchaseFailedEvent>([this](const PurchaseFailedEvent& event) { failures.push_back(event); });
        Await(service->InitializeAsync<Stelar::StelarPurchasing>());
    }
    void StartAgain(Outcomes outcomes = {}) {
        Restart();
        Open(std::move(outcomes));
        Settle();
    }
    /// Restarts the program after a power cut.
    void RestartAfterPowerCut() {
        Engine::CutPower(folder.path / "saves", [this] { EndProgram(); });
        StartProgram();
    }

    void Buy(StoreIap slot = StoreIap::InApp_1) {
        service->PurchaseProduct(slot, "fifty", "bank", "lobby", "shelf", {{"Currency/Hard", 50, ""}});
    }
    // Waiting for the background work after the frame makes the steps repeatable: its results are
    // ready for the next frame, whatever the speed of the machine.
    void Step() {
        Frame();
        Engine::MainThread::FinishBackgroundWork();
    }
    void Settle() {
        for (int i = 0; i < 12; ++i) Step();
    }

    /// Makes every write of the purchase journal fail.
    void BreakJournal() {
        const auto file = RecordFile("Orvex.Purchasing");
        std::filesystem::rename(file, file.string() + ".kept");
        std::filesystem::create_directories(file / "full");
    }
    // Brings back the journal as it was before BreakJournal; the directory has to go first to free
    // the name.
    void RepairJournal() {
        const auto file = RecordFile("Orvex.Purchasing");
        std::filesystem::remove_all(file);
        std::filesystem::rename(file.string() + ".kept", file);
    }

    static GoodsProvider& Goods() {
        return *PersistentData::PersistentDataManager::Singleton()->ResolveProvider<GoodsProvider>();
    }
    static PurchasingPersistentData& Journal() {
        return PersistentData::PersistentDataManager::Singleton()
            ->ResolveProvider<PurchasingPersistentDataProvider>()
            ->Data();
    }
    std::string StoreFile() const {
        return Engine::FileWriter::Read(folder.path / "saves/TestStore.json").value_or("[]");
    }

    // Set by Open, so a test that needs the service earlier asks for the singleton.
    Engine::Ref<PurchasingService> service;
    std::vector<PurchaseSuccessEvent> successes;
    std::vector<PurchaseFailedEvent> failures;
    const Engine::LogCapture log;
};

TEST_F(PurchasingTest, EachAnswerClosesItsOrder) {
    // The answers are used in this order: first the payment, then one failure for each name in the
    // loop below, so the two lists have to stay in step.
    Open({
        Payment::Reported,
        PurchaseFailureReason::PurchasingUnavailable,
        PurchaseFailureReason::ExistingPurchasePending,
        PurchaseFailureReason::ProductUnavailable,
        PurchaseFailureReason::SignatureInvalid,
        PurchaseFailureReason::UserCancelled,
        PurchaseFailureReason::PaymentDeclined,
        PurchaseFailureReason::DuplicateTransaction,
        PurchaseFailureReason::Unknown,
    });
    service->PurchaseProduct(
        "StoreIap/InApp_1", "fifty", "bank", "lobby", "shelf", {{"Currency/Hard", 50, ""}}, {{"ConfigId", "a"}});
    EXPECT_THAT(successes, IsEmpty()) << "the store answers later";
    EXPECT_THAT(Journal().Pending, SizeIs(1));
    Settle();
    ASSERT_THAT(successes, SizeIs(1));
    const auto& success = successes.front();
    EXPECT_EQ(success.StoreProduct.Id, "shop.gems");
    EXPECT_EQ(success.StoreProduct.LocalizedPriceString, "$1.99");
    EXPECT_EQ(success.StoreProduct.LocalizedTitle, "A few gems");
    EXPECT_EQ(success.StoreProduct.TransactionId, Journal().Success.front().TransactionId);
    EXPECT_EQ(success.Payload.at("ConfigId"), "a");
    EXPECT_EQ(StoreFile(), "[]") << "the payment has been confirmed";

    for (const auto* reason :
         {"PurchasingUnavailable", "ExistingPurchasePending", "ProductUnavailable", "SignatureInvalid", "UserCancelled",
          "PaymentDeclined", "DuplicateTransaction", "Unknown"}) {
        Buy();
        Settle();
        EXPECT_EQ(failures.back().FailureReason, reason);
        EXPECT_EQ(Journal().Failed.back().FailureReason, reason);
    }
    EXPECT_THAT(failures, SizeIs(8));
    EXPECT_THAT(Journal().Pending, IsEmpty());
    EXPECT_EQ(Goods().Data().Gems, 50);
}

TEST_F(PurchasingTest, EveryPaidPurchaseIsDeliveredOnceDespitePowerCuts) {
    int openPayments = 0;
    // Cuts the power after 0 to 11 steps, so that the cut falls at different points between the
    // order and the confirmation.
    for (int frames = 0; frames < 12; ++frames) {
        SCOPED_TRACE(frames);
        // Gems carry over from round to round in the saves, so the checks look at the increase.
        const int before = frames == 0 ? 0 : Goods().Data().Gems;
        Open({Payment::Reported});
        Settle();
        Buy();
        for (int i = 0; i < frames; ++i) Step();
        const bool isOpen = StoreFile() != "[]";
        // An open payment is paid but not confirmed. When the file is empty, a recorded success
        // tells a finished purchase from one that hadn't been paid yet.
        const bool isPaid = isOpen || !successes.empty();
        openPayments += isOpen;
        RestartAfterPowerCut();
        Open();
        Settle();
        EXPECT_EQ(Goods().Data().Gems - before, isPaid ? 50 : 0);
        EXPECT_EQ(StoreFile(), "[]");
        // A further start, now with nothing open, must not deliver the goods again.
        StartAgain();
        EXPECT_EQ(Goods().Data().Gems - before, isPaid ? 50 : 0);
        // A success left over from this round would make the next one count as paid.
        successes.clear();
        Restart();
    }
    EXPECT_GT(openPayments, 0) << "no power cut came between payment and confirmation";
}

TEST_F(PurchasingTest, ARepeatedPaymentPaysNoOtherOrder) {
    Open({Payment::Reported});
    Buy();
    Settle();
    const auto transaction = Journal().Success.front().TransactionId;
    Buy();  // and the player closes the program instead of answering
    Restart();
    // The store reports the transaction that has already been delivered, while a second order for
    // the same product is open. It has to be confirmed without adding gems and without closing
    // that order.
    Write("saves/TestStore.json", R"([{"Id": ")" + transaction + R"(", "ProductId": "shop.gems"}])");
    Open();
    Settle();
    EXPECT_EQ(Goods().Data().Gems, 50);
    EXPECT_THAT(Journal().Pending, SizeIs(1));
    EXPECT_EQ(StoreFile(), "[]");

    Restart();
    Write("saves/TestStore.json", R"([{"Id": "unheard of", "ProductId": "shop.pass"}])");
    Open();
    Settle();
    EXPECT_THAT(StoreFile(), HasSubstr("unheard of")) << "there is no order for it, so it stays with the store";
}

TEST_F(PurchasingTest, PurchasesWaitUntilTheBuyerIsReady) {
    Open({Payment::ReportedAfterRestart});
    Buy();
    Settle();
    EXPECT_THAT(successes, IsEmpty());
    Restart();
    const Engine::Completion<> lobby;
    // Set before Open, so that it already holds when the store reports the payment. The lambda has
    // its own copy of lobby, so completing the original relies on the copies sharing one state.
    PurchasingService::Singleton()->SetWaitBeforeDelivery([lobby] { return lobby.GetTask(); });
    Open();
    Settle();
    EXPECT_THAT(successes, IsEmpty());
    lobby.Set();
    Settle();
    EXPECT_EQ(Goods().Data().Gems, 50);
}

TEST_F(PurchasingTest, NothingIsPaidBeforeItsOrderIsSaved) {
    // One outcome is enough for both purchases, as the second has to fail before the store is
    // asked.
    Open({Payment::Reported});
    auto lock = PersistentData::PersistentDataLocker::Singleton()->Lock();
    Buy();
    Settle();
    EXPECT_EQ(successes.size() + failures.size(), 0u) << "the store has to wait until the order is written";
    lock.Dispose();
    Settle();
    EXPECT_THAT(successes, SizeIs(1));

    BreakJournal();
    Buy();
    Settle();
    ASSERT_THAT(failures, SizeIs(1));
    EXPECT_THAT(log.Texts(), Contains(HasSubstr("The order of \"shop.gems\" can't be saved.")));
    EXPECT_EQ(StoreFile(), "[]");
}

TEST_F(PurchasingTest, TheStoreKeepsAPaymentUntilTheGoodsAreSaved) {
    Open({Payment::Reported});
    // The newest listener is called first, so the journal breaks before the fixture adds the gems,
    // and the delivery can't be recorded in it.
    Subscribe<PurchaseSuccessEvent>([this] { BreakJournal(); });
    Buy();
    Settle();
    EXPECT_THAT(successes, SizeIs(1));
    EXPECT_NE(StoreFile(), "[]");
    EndProgram();
    // Repaired only after the program has ended, so that its last saves of the journal fail too.
    // The next run has to end with 50 gems, neither 0 nor 100.
    RepairJournal();
    StartProgram();
    Open();
    Settle();
    EXPECT_EQ(Goods().Data().Gems, 50);
    EXPECT_EQ(StoreFile(), "[]");
}

TEST_F(PurchasingTest, AFailingListenerDoesNotCostThePlayerTheGoods) {
    Open({Payment::Reported});
    Subscribe<PurchaseSuccessEvent>(
        [] { throw std::runtime_error("not today"); });  // the newest subscriber, so it is called first
    Buy();
    Settle();
    EXPECT_EQ(Goods().Data().Gems, 50);
}

TEST_F(PurchasingTest, AnUnreadableJournalIsSetAside) {
    // The text stops in the middle of an array, so it can't be read as JSON. It has to make way
    // for a new journal but be kept under another name.
    Write("saves/PersistentData/Orvex.Purchasing.json", "{\"Pending\": [");
    Open({Payment::Reported});
    Buy();
    Settle();
    EXPECT_THAT(successes, SizeIs(1));
    EXPECT_TRUE(std::filesystem::exists(folder.path / "saves/PersistentData/Orvex.Purchasing.json.damaged"));
}

TEST_F(PurchasingTest, AWrongValueInTheJournalLosesNoPurchase) {
    Open({Payment::ReportedAfterRestart});
    Buy();
    Settle();
    Restart();
    auto journal = *Engine::ReadWholeFile(RecordFile("Orvex.Purchasing"));
    const std::string original = R"("Source": "lobby")";
    ASSERT_THAT(journal, HasSubstr(original));
    // The journal stays valid JSON, but with a boolean where Buy wrote text. The order still has
    // to be found and its gems delivered, and the old file kept.
    journal.replace(journal.find(original), original.size(), R"("Source": false)");
    Write("saves/PersistentData/Orvex.Purchasing.json", journal);
    Open();
    Settle();
    EXPECT_EQ(Goods().Data().Gems, 50);
    EXPECT_EQ(StoreFile(), "[]");
    EXPECT_TRUE(std::filesystem::exists(folder.path / "saves/PersistentData/Orvex.Purchasing.json.damaged"));
}

TEST_F(PurchasingTest, AStoreThatFailsToOpenSellsNothing) {
    Open({}, Sdk::StoreFailureReason::NoProductsAvailable);
    // The initialization counts as finished even though the store refused; IsInitialized is what
    // tells that nothing can be bought.
    EXPECT_EQ(service->State(), Core::InitializationState::Initialized);
    EXPECT_FALSE(service->IsInitialized());
    EXPECT_THROW(Buy(), Core::NotInitializedException);
    EXPECT_THAT(Journal().Pending, IsEmpty());
}

TEST_F(PurchasingTest, MisuseIsReportedAndLeavesNoOrder) {
    EXPECT_THROW(PurchasingService::Singleton()->GetProductConfig("StoreIap/InApp_1"), Core::NotInitializedException);
    Open();
    EXPECT_THROW(service->PurchaseProduct("", "a", "b", "", ""), ArgumentNullException);
    EXPECT_THROW(service->PurchaseProduct("StoreIap/InApp_1", "", "b", "", ""), ArgumentNullException);
    EXPECT_THROW(service->GetStoreProduct("shop.nothing"), std::runtime_error);
    // The slot is a valid name without a configuration, so it is logged and not thrown, unlike the
    // empty arguments above.
    Buy(StoreIap::InApp_2);
    EXPECT_EQ(log.entries.back().text, "PurchasingService: ProductConfig \"StoreIap/InApp_2\" is not exists.");
    EXPECT_THAT(Journal().Pending, IsEmpty());
}

TEST_F(PurchasingTest, TheAverageBillIsExactAndIgnoresOldPurchases) {
    Open({Payment::Reported, Payment::Reported, Payment::Reported});
    Buy();
    Settle();
    clock += Engine::TimeSpan::FromDays(31);
    // The purchase is 31 days old, which leaves none within the 30 days, and the average of none
    // has to be 0.
    EXPECT_EQ(service->GetAverageBill(30), Engine::Decimal(0));
    Buy();
    Buy(StoreIap::InApp_55);
    Settle();
    // (1.99 + 4.99) / 2 = 3.49; with the old purchase included it would be 8.97 / 3 = 2.99.
    EXPECT_EQ(service->GetAverageBill(30).ToString(), "3.49");
}

TEST_F(PurchasingTest, AnalyticsReceivePurchases) {
    using Adapters::AdaptersService;
    const auto line = [](std::string_view part) {
        for (const auto& text : Sdk::Journal::Singleton()->Lines()) {
            if (text.find(part) != std::string::npos) return text;
        }
        return std::string();
    };
    Bridge::AnalyticsBridge::Install();
    Adapters::Nuvra::Bridge::StelarPurchasingBridge::Install();
    AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Firebase::FirebaseAdapter>().Forget();
    Analytics::AnalyticsService::Singleton()
        ->InitializePlatformAsync<Analytics::Firebase::FirebaseAnalytics>()
        .Forget();
    Open({Payment::Reported});
    // The payload's "source" collides with a field of the event: the event keeps "lobby", a
    // message is logged, and ConfigId passes through.
    service->PurchaseProduct(
        "StoreIap/InApp_1", "fifty", "bank", "lobby", "shelf", {}, {{"source", "mine"}, {"ConfigId", "a"}});
    Settle();
    const auto event = line("custom_purchase");
    EXPECT_THAT(
        event, HasSubstr(R"("source":"lobby","sub_source":"shelf","inapp_id":"shop.gems","localized_price":1.99)"));
    EXPECT_THAT(event, HasSubstr(R"("ConfigId":"a")"));
    EXPECT_THAT(log.Texts(), Contains(HasSubstr("source key already exists and will be ignored.")));
    EXPECT_THAT(line(R"("avg_bill","value":"1.99")"), Not(IsEmpty()));

    // With its opening quote the search doesn't match "custom_purchase".
    EXPECT_THAT(line("\"purchase\""), IsEmpty()) << "the publisher's analytics haven't started yet";
    // The purchase was made before this adapter started, so it has to be kept and sent afterwards.
    AdaptersService::Singleton()->InitializeAdapterAsync<Adapters::Nuvra::NuvraAdapter>().Forget();
    Settle();
    EXPECT_THAT(line("\"purchase\""), HasSubstr("shop.gems"));
}

}  // namespace
}  // namespace Orvex::Purchasing
