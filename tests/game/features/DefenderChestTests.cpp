/*
 * Tests a timed chest that gathers coins and keys, by moving the test's clock and restarting the
 * game. Time passes only when a test says so, and the chest notices it on the ticks that follow.
 * An event runs, ends, has its remaining rewards collected and is later followed by the next one.
 * Payments are measured as the difference in the wallet before and after. The last test plays a
 * month of random visits against its own calculation.
 */
#include "engine/values/Random.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/meta/rewards/RewardEvents.h"
#include "services/ads/AdvertisementEvents.h"
#include "tests/game/meta/MetaTest.h"

namespace Contexts::Kernel::Controllers {
namespace {

using Configs::Wallet::Currency;
using Engine::TimeSpan;
using Orvex::Advertisement::RewardedVideoRewardedEvent;

/// In the first arena the chest gains a coin every 144 seconds and is full at 100 coins, which give 10 keys. The event
/// lasts 45 hours.
class DefenderChestTest : public Tests::MetaTest {
protected:
    // The feature is hidden at first and appears with 130 cups. Each test so begins with a chest
    // that has just been unlocked.
    DefenderChestTest() {
        EXPECT_FALSE(chest()->IsFeatureEnabled());
        AddCount(Wallet(), "Score/ArenaCups", 130);
        EXPECT_TRUE(chest()->IsFeatureEnabled());
        Get<ArenasController>()->CheckArenaChanged();
    }

    static Engine::Ref<DefenderChestController> chest() { return Get<DefenderChestController>(); }
    static int Coins() { return Get<CurrencyController>()->GetCount(Currency::Soft); }
    static int Gems() { return Get<CurrencyController>()->GetCount(Currency::Hard); }
    /// Moves the clock on, and runs the tick that follows.
    void Advance(TimeSpan span) {
        // The clock jumps in one step, as if the game had been asleep, and the frames come after
        // it. An empty span only runs the ticks.
        clock += span;
        for (int i = 0; i < 2; ++i) Frame(1);
    }
    /// Collects the rewards left by a finished event, as its screen does.
    static void CollectRest() {
        // The rewards are read first, since collecting them and ending the event clears them. The
        // rewards of the small chests are joined into one list, and the coins of the big chest are
        // passed separately.
        const auto rest = chest()->GetActiveReards();
        RewardsController::Rewards rewards;
        for (const auto& small : rest.Chests) rewards.insert(rewards.end(), small.rewards.begin(), small.rewards.end());
        chest()->CollectRewards(rewards, rest.Coins);
        chest()->EndEvent();
    }
};

TEST_F(DefenderChestTest, ItFillsOverTimeEvenWhileTheGameIsClosed) {
    EXPECT_TRUE(chest()->IsActive());
    EXPECT_EQ(chest()->TryGetTimeSpanToOvercap(), TimeSpan::FromSeconds(144 * 100));
    Advance(TimeSpan::FromSeconds(140));
    EXPECT_EQ(chest()->GetTotalCoin(), 0);
    // Now 150 seconds have passed, just over the 144 for the first coin.
    Advance(TimeSpan::FromSeconds(10));
    EXPECT_EQ(chest()->GetTotalCoin(), 1);
    // The clock moves without a tick before the restart, so the game has to work out this hour
    // from its saved record. Together that makes 3750 seconds, and 3750 / 144 gives 26 coins and,
    // at one for every ten, 2 keys.
    clock += TimeSpan::FromHours(1);
    RestartGame();
    Advance({});
    EXPECT_EQ(chest()->GetTotalCoin(), 26);
    EXPECT_EQ(chest()->ActiveKeys(), 2);
    // Without the limit there would be about 126 coins by now.
    Advance(TimeSpan::FromHours(4));
    EXPECT_EQ(chest()->GetTotalCoin(), 100);
    EXPECT_EQ(chest()->TryGetTimeSpanToOvercap(), std::nullopt);

    // The player's next arena has a larger chest; this one stays as it is.
    AddCount(Wallet(), "Score/ArenaCups", 1000);
    Advance(TimeSpan::FromHours(1));
    EXPECT_EQ(chest()->GetTotalCoin(), 100);
    EXPECT_EQ(chest()->ActiveKeys(), 10);
}

TEST_F(DefenderChestTest, CollectingPaysTheRightAmounts) {
    std::vector<int> missing;
    Subscribe<LobbyEvents::NotEnoughCurrencyEvent>([&](const auto& event) { missing.push_back(event.Required); });
    // The cases count on exactly 50 coins after this, even if the previous one left its 50 in the
    // chest. The chest's own video, for example, pays 100 coins and 5 keys, not 200 and 10.
    const auto fill = [&] { chest()->AddCoins(50); };
    // What a case leaves out is expected to be 0, so an empty chest is the normal result. Doubling
    // applies to coins only: the keys stay at 5.
    struct Case {
        std::string name;
        std::function<void()> collect;
        int coins = 0, gems = 0, keys = 0, left = 0;
    };
    const std::vector<Case> cases{
        {"as it is", [] { EXPECT_TRUE(chest()->GetCoins(false, false)); }, 50, 0, 5},
        {"twice for gems", [] { EXPECT_TRUE(chest()->GetCoins(true, true)); }, 100, -2, 5},
        {"a video of somebody else", [] { Publish(RewardedVideoRewardedEvent{"shop", {}}); }, 0, 0, 0, 50},
        {"its own video", [] { Publish(RewardedVideoRewardedEvent{"defender_chest", {}}); }, 100, 0, 5},
        {"too few gems",
         [] {
             // One gem is less than the price of 2, so the call must fail, keep the coins and
             // report what was required. The gems then go back to 10, as the loop compares with
             // that number.
             SetCount(Wallet(), "Currency/Hard", 1);
             EXPECT_FALSE(chest()->GetCoins(true, true));
             SetCount(Wallet(), "Currency/Hard", 10);
         },
         0, 0, 0, 50},
    };
    for (const auto& [name, collect, coins, gems, keys, left] : cases) {
        SetCount(Wallet(), "Currency/Hard", 10);
        fill();
        const int coinsBefore = Coins(), keysBefore = chest()->CurrentKeys();
        collect();
        EXPECT_EQ(Coins() - coinsBefore, coins) << name;
        EXPECT_EQ(Gems() - 10, gems) << name;
        EXPECT_EQ(chest()->CurrentKeys() - keysBefore, keys) << name;
        EXPECT_EQ(chest()->GetTotalCoin(), left) << name;
    }
    // Only the case with too few gems may report a shortage.
    EXPECT_EQ(missing, std::vector{2});
}

TEST_F(DefenderChestTest, ADamagedRecordPaysNoMoreThanAFullChest) {
    // Both values fit into an int, but twice the larger one doesn't, so the amount has to be
    // limited before it is doubled. A negative record pays 0, and a huge one pays a full chest
    // twice, 200.
    for (const int coins : {-2'000'000'000, 2'000'000'000}) {
        chest()->AddCoins(coins);
        // The restart makes the game load the damaged number from its record.
        RestartGame();
        const int before = Coins();
        chest()->GetCoins(true, false);
        EXPECT_EQ(Coins() - before, coins < 0 ? 0 : 200);
    }
}

TEST_F(DefenderChestTest, CollectingAfterTheEndPaysWhatWasEarnedUntilThen) {
    Advance(TimeSpan::FromHours(44.5));
    // Empties the chest half an hour before the end. In the 1800 seconds that remain it earns 12
    // coins, and the hours after the end add nothing.
    chest()->GetCoins(false, false);
    Advance(TimeSpan::FromHours(10));  // with the screen open
    EXPECT_FALSE(chest()->IsActive());
    const int before = Coins();
    chest()->GetCoins(false, false);
    EXPECT_EQ(Coins(), before + 12);
    EXPECT_EQ(chest()->GetActiveReards().Coins, 0);
}

TEST_F(DefenderChestTest, RewardsLeftByAFinishedEventArePaidOnce) {
    chest()->AddKeys(12);
    Advance(TimeSpan::FromDays(3));
    // The clock now shows one day after the start, which lies within the 45 hours of the event. It
    // must not come back to life.
    clock -= TimeSpan::FromDays(2);
    Advance({});
    EXPECT_EQ(chest()->GetResetTimer(), TimeSpan()) << "the event stays over, whatever the clock says";
    CollectRest();
    // Measured after the first collection, so that any further payment shows as a difference.
    const int before = Coins();
    EXPECT_THAT(chest()->GetActiveReards().Chests, testing::IsEmpty());
    CollectRest();
    chest()->GetCoins(true, false);  // as after a video that was still playing
    EXPECT_EQ(Coins(), before);
}

TEST_F(DefenderChestTest, EachSmallChestOpensOnceAndOnlyWithItsKeys) {
    chest()->AddKeys(12);
    const int before = Coins();
    // Asks for chests on both sides of the valid range too. The 12 keys are enough for the first
    // chest only, which pays 50 coins, and asking for it again adds nothing.
    for (int i = -1; i < 5; ++i) chest()->GetSmallChestReward(i);
    chest()->GetSmallChestReward(0);
    EXPECT_EQ(Coins(), before + 50);
    EXPECT_EQ(chest()->HasAnyActiveRewards(), 0);
    // What was opened must be in the saved record, or a restart would let the player open it
    // again.
    RestartGame();
    EXPECT_TRUE(chest()->SmallChestIsCollected(0));
    EXPECT_FALSE(chest()->SmallChestIsCollected(1));
}

TEST_F(DefenderChestTest, SettingTheClockBackDoesNotStopIt) {
    const auto now = clock;
    Advance(TimeSpan::FromDays(90));
    CollectRest();
    // Back at the start, 90 days before the event was ended. The next event doesn't begin at once,
    // but a few minutes later it must be there, and not after 90 days.
    clock = now;
    Advance({});
    EXPECT_FALSE(chest()->IsActive());
    Advance(TimeSpan::FromMinutes(3));
    EXPECT_TRUE(chest()->IsActive());

    // This time an event is running while the clock goes back. Its timer must not grow beyond a
    // full event, and coins must still come: 180 seconds give 1.
    clock = now - TimeSpan::FromDays(90);
    Advance({});
    EXPECT_LE(chest()->GetResetTimer(), TimeSpan::FromHours(45));
    Advance(TimeSpan::FromMinutes(3));
    EXPECT_EQ(chest()->GetTotalCoin(), 1);
}

/// Compares the coins with a calculation of the test's own, from the time between two visits.
TEST_F(DefenderChestTest, AMonthOfVisitsLosesAndDoublesNothing) {
    // A fixed seed repeats the same visits in each run, so a failure can be reproduced.
    Engine::Random random(7);
    int events = 1, collections = 0;
    auto eventStart = clock;
    auto lastCollection = clock;
    const auto end = clock + TimeSpan::FromDays(30);
    while (clock < end) {
        // Both states are read before the clock moves, because they decide what this visit should
        // find.
        const bool wasActive = chest()->IsActive();
        const bool wasHidden = !chest()->IsFeatureEnabled();
        // A visit comes after 1 minute to about 25 hours, so some find a part of a chest, some a
        // full one and some an event that is over.
        clock += TimeSpan::FromMinutes(random.Range(1, 1500));
        if (random.Range(0, 3) == 0) RestartGame();
        const auto eventEnd = eventStart + TimeSpan::FromHours(45);
        Advance({});
        if (wasHidden) {  // after the pause, the next event begins with this visit
            if (!chest()->IsActive()) continue;
            ++events;
            eventStart = lastCollection = clock;
            EXPECT_EQ(chest()->GetTotalCoin(), 0);
            EXPECT_EQ(chest()->CurrentKeys(), 0);
            continue;
        }
        // A finished event is collected in the same visit that finds it, so a feature that is
        // shown must have a running event here.
        ASSERT_TRUE(wasActive);
        // Time after the end of the event earns nothing. For example, 90 minutes within it are
        // 5400 seconds, or 37 coins.
        const double seconds = (std::min(clock, eventEnd) - lastCollection).TotalSeconds();
        const int earned = std::min(100, static_cast<int>(seconds / 144));
        const int before = Coins();
        if (clock < eventEnd) {
            // One coin of tolerance allows for a visit that falls close to the edge of a
            // 144-second step.
            EXPECT_NEAR(chest()->GetTotalCoin(), earned, 1);
            chest()->GetCoins(false, false);
            lastCollection = clock;
            ++collections;
            EXPECT_NEAR(Coins(), before + earned, 1);
        } else {
            EXPECT_FALSE(chest()->IsActive());
            int expectedCoins = 0;
            // The small chests still unopened are paid out as well. Only their first reward is
            // looked at, and it counts only if it is coins.
            for (const auto& small : chest()->GetActiveReards().Chests) {
                const auto fixed = small.rewards.front()->PredefinedReward();
                if (fixed->Variant.Id() == "Currency/Soft") expectedCoins += fixed->Count;
            }
            CollectRest();
            EXPECT_NEAR(Coins(), before + earned + expectedCoins, 1);
            // Collecting the rest hides the feature, which sends the next visits into the branch
            // for the pause.
            EXPECT_FALSE(chest()->IsFeatureEnabled());
        }
    }
    // Makes sure that the month really had enough events and collections, and that the loop didn't
    // pass by skipping visits.
    EXPECT_GT(events, 8);
    EXPECT_GT(collections, 10);
}

}  // namespace
}  // namespace Contexts::Kernel::Controllers
