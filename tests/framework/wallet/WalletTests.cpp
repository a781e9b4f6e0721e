#include "engine/fields/ClassInfo.h"
#include "engine/objects/Finally.h"
#include "engine/values/Random.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletExceptions.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "tests/framework/ServicesTest.h"

#include <limits>

namespace Orvex::Wallet {
namespace {

class PlainConfig final : public ValuableConfig {
    BOOST_DESCRIBE_CLASS(PlainConfig, (ValuableConfig), (), (), ())
};
class OtherConfig final : public ValuableConfig {
    BOOST_DESCRIBE_CLASS(OtherConfig, (ValuableConfig), (), (), ())
};

struct Origin {
    std::string Source;
    int Place = 0;
    bool operator==(const Origin&) const = default;
};
BOOST_DESCRIBE_STRUCT(Origin, (), (Source, Place))

class WalletTest : public ServicesTest {
protected:
    WalletTest() {
        Engine::Classes::Add<PlainConfig, OtherConfig>();
        WriteConfig("Wallet", R"({"type": "WalletConfig", "configs": [
            {"type": "PlainConfig", "valuableId": "Currency/Soft", "startupCount": 200},
            {"type": "PlainConfig", "valuableId": "Currency/Hard"},
            {"type": "OtherConfig", "valuableId": "Card/a"}]})");
        Start();
    }
    void Start() {
        StartProgram();
        Await(WalletManager::Singleton()->InitializeAsync());
        ASSERT_TRUE(WalletManager::Singleton()->IsInitialized());
    }
    static WalletManager& Wallet() { return *WalletManager::Singleton(); }
};

TEST_F(WalletTest, CountsStartAsConfiguredAndSurviveARestart) {
    std::vector<std::array<int, 3>> changes;
    Subscribe<ValuableChangedEvent>(
        [&](const ValuableChangedEvent& event) { changes.push_back({event.Count, event.OldValue, event.Diff()}); });
    EXPECT_FALSE(Wallet().ContainsValuable("Currency/Soft"));
    AddCount(Wallet(), "Currency/Soft", 100);
    SetCount(Wallet(), "Currency/Soft", 300);
    SubCount(Wallet(), "Currency/Hard", 5);
    EXPECT_THAT(
        changes, testing::ElementsAre(std::array{300, 200, 100}, std::array{300, 300, 0}, std::array{-5, 0, -5}));
    EXPECT_FALSE(IsEnough(Wallet(), "Currency/Hard", 0));
    EXPECT_EQ(Wallet().GetConfigs<OtherConfig>().size(), 1u);
    EXPECT_FALSE(Wallet().GetConfig<OtherConfig>("Currency/Soft"));

    Frame();
    EndProgram();
    Start();
    EXPECT_EQ(GetCount(Wallet(), "Currency/Soft"), 300);
    EXPECT_EQ(GetCount(Wallet(), "Currency/Hard"), -5);
}

TEST_F(WalletTest, SpendsOnlyWhatIsThere) {
    EXPECT_THROW(Spend(Wallet(), "Currency/Soft", 201), ValuablesNotEnoughException);
    EXPECT_FALSE(TrySpend(Wallet(), "Currency/Soft", 201));
    EXPECT_TRUE(TrySpend(Wallet(), "Currency/Soft", 150));
    Spend(Wallet(), "Currency/Soft", 50);
    EXPECT_EQ(GetCount(Wallet(), "Currency/Soft"), 0);

    EXPECT_THROW(AddCount(Wallet(), "Currency/Gold", 1), ValuableConfigNotExistsException);
    EXPECT_FALSE(TryAddCount(Wallet(), "Currency/Gold", 1));
    EXPECT_FALSE(TryGetCount(Wallet(), "Currency/Gold"));
    const Payout payouts[] = {{"Currency/Soft", 5}, {"Currency/Gold", 5}, {"Currency/Hard", 5}};
    EXPECT_THROW(AddPayouts(Wallet(), payouts), ValuableConfigNotExistsException);
    EXPECT_EQ(GetCount(Wallet(), "Currency/Soft"), 5);
    EXPECT_EQ(GetCount(Wallet(), "Currency/Hard"), 0);

    constexpr int Maximum = std::numeric_limits<int>::max();
    SetCount(Wallet(), "Currency/Soft", Maximum - 1);
    AddCount(Wallet(), "Currency/Soft", 5);
    EXPECT_EQ(GetCount(Wallet(), "Currency/Soft"), Maximum);
    SubCount(Wallet(), "Currency/Hard", std::numeric_limits<int>::min());
    EXPECT_EQ(GetCount(Wallet(), "Currency/Hard"), Maximum);
}

TEST_F(WalletTest, ListenersMayWriteAndThrowDuringAWrite) {
    int writes = 0;
    Subscribe<ValuableChangedEvent>([&] { ++writes; });
    std::vector<std::string> changes;
    bool fails = false;
    Subscribe<ValuableChangedEvent>([&](const ValuableChangedEvent& event) {
        changes.push_back(event.ValuableId.Id() + "=" + std::to_string(GetCount(Wallet(), event.ValuableId)));
        if (event.ValuableId == ValuableId("Currency/Soft")) AddCount(Wallet(), "Currency/Hard", 1);
        if (fails) throw std::runtime_error("a listener fails");
    });
    AddCount(Wallet(), "Currency/Soft", -50);
    EXPECT_THAT(changes, testing::ElementsAre("Currency/Soft=150", "Currency/Hard=1"));

    const Engine::LogCapture log;
    fails = true;
    writes = 0;
    EXPECT_TRUE(TrySpend(Wallet(), "Currency/Soft", 100));  // the money is spent even if a listener throws
    EXPECT_EQ(writes, 2) << "the other listeners are told of this change and of the one it has caused";
    EXPECT_EQ(GetCount(Wallet(), "Currency/Soft"), 50);
    EXPECT_THAT(log.Texts(), testing::Contains("a listener fails"));
    const Payout payouts[] = {{"Currency/Soft", 5}, {"Card/a", 1}};
    AddPayouts(Wallet(), payouts);
    EXPECT_EQ(GetCount(Wallet(), "Card/a"), 1);
}

TEST_F(WalletTest, LosesNothingUnderNestedWrites) {
    Engine::Random random(5);
    std::map<std::string, int> written{{"Currency/Soft", 200}, {"Currency/Hard", 0}, {"Card/a", 0}};
    auto published = written;
    const auto write = [&] {
        const auto id = std::next(written.begin(), random.Range(0, 3))->first;
        const int amount = random.Range(1, 30);
        if (random.Range(0, 2) == 0) {
            EXPECT_TRUE(TryAddCount(Wallet(), id, amount));
            written[id] += amount;
        } else if (TrySpend(Wallet(), id, amount)) {
            written[id] -= amount;
        }
    };
    int depth = 0;
    Subscribe<ValuableChangedEvent>([&](const ValuableChangedEvent& event) {
        published[event.ValuableId.Id()] += event.Diff();
        EXPECT_GE(event.Count, 0);
        ++depth;
        const Engine::Finally leave([&] { --depth; });
        for (int more = depth < 5 ? random.Range(0, 3) : 0; more > 0; --more) write();
        if (random.Range(0, 10) == 0) throw std::runtime_error("a listener fails");
    });
    const Engine::LogCapture log;
    for (int i = 0; i < 300; ++i) {
        if (i % 20 == 0) Frame();
        write();
    }
    EXPECT_EQ(published, written);
    EndProgram();
    Start();
    for (const auto& [id, count] : written) EXPECT_EQ(GetCount(Wallet(), id), count) << id;
}

TEST_F(WalletTest, PayloadsAreKeptWithTheirCounts) {
    const Origin origin{.Source = "bank", .Place = 3};
    SetPayload(Wallet(), "Card/a", origin);
    AddCount(Wallet(), "Card/a", 2);
    EXPECT_EQ(TryGetPayload<Origin>(Wallet(), "Card/a"), origin);
    EXPECT_EQ(GetPayload(Wallet(), "Card/a"), R"({"Source":"bank","Place":3})");
    EXPECT_FALSE(TryGetPayload<Origin>(Wallet(), "Currency/Soft"));
    SetPayload(Wallet(), "Card/a", std::string("{"));
    EXPECT_EQ(GetPayload(Wallet(), "Card/a"), "{");
    EXPECT_FALSE(TryGetPayload<Origin>(Wallet(), "Card/a"));
    EXPECT_EQ(GetCount(Wallet(), "Card/a"), 2);
    SetValuable(Wallet(), "Card/a", 5, origin);
    EXPECT_EQ(GetPayload<Origin>(Wallet(), "Card/a"), origin);
    EXPECT_EQ(GetCount(Wallet(), "Card/a"), 5);
    EXPECT_THROW(GetPayload<Origin>(Wallet(), "Currency/Soft"), std::exception);
}

}  // namespace
}  // namespace Orvex::Wallet
