#include "game/combat/bots/CompositeBotAI.h"
#include "game/combat/bots/NormalBotAI.h"
#include "game/combat/bots/SmartBotAI.h"
#include "tests/engine/TestPointer.h"

#include <chrono>

#include <gmock/gmock.h>

namespace Contexts::Game {
namespace {

using Controllers::StackInfo;
using Push = std::optional<BotPush>;

/// Lets bots choose a drop for a row of cells and a hand.
class BotChoiceTest : public testing::Test {
protected:
    BotChoiceTest() { FillBoard({{0, {}}, {1, {}}, {2, {}}, {3, {}}, {4, {}}}); }

    /// Fills the row: layers by column, the top one first. All other cells are free.
    void FillBoard(const std::map<int, std::vector<Controllers::LayerInfo>>& stacks) {
        std::vector<CellPosition> positions;
        for (int x = 0; x < 5; ++x) positions.push_back({x, 0, 0});
        board = GridScheme(positions);
        for (const auto& [x, layers] : stacks) board.Find({x, 0, 0})->PushChips(StackInfo(layers).Unroll());
    }
    BotPerception Perception() const { return {board, hand, spawns, 5}; }
    Push Normal() const { return NormalBotAI({}, {}, {}, {}).Choose(Perception()); }
    Push Smart() const { return SmartBotAI({}, {}, {}, {}).Choose(Perception()); }
    static Push To(int slot, int x) { return BotPush{slot, {x, 0, 0}}; }

    GridScheme board;
    std::map<int, StackInfo> hand;
    Engine::OrderedMap<CellPosition, Controllers::StackSpawnData> spawns;
};

TEST_F(BotChoiceTest, TheNormalBotBringsTheMostEqualChipsTogether) {
    hand = {{0, StackInfo({{"B", 1}})}, {1, StackInfo({{"R", 2}})}};
    EXPECT_EQ(Normal(), To(1, 0)) << "the first of several equal cells";
    FillBoard({{1, {{"R", 1}}}, {4, {{"B", 3}}}});
    EXPECT_EQ(Normal(), To(0, 3)) << "four blue beat three red";
    hand[1] = StackInfo({{"R", 4}});
    EXPECT_EQ(Normal(), To(1, 0)) << "a full layer beats them all";

    // A stack that falls at the end of this turn counts as one chip; a later one doesn't count.
    FillBoard({});
    hand = {{0, StackInfo({{"R", 1}})}};
    spawns[{3, 0, 0}] = {StackInfo({{"R", 4}}), 1};
    spawns[{1, 0, 0}] = {StackInfo({{"R", 4}}), 2};
    EXPECT_EQ(Normal(), To(0, 2));
}

TEST_F(BotChoiceTest, TheSmartBotLooksAhead) {
    hand = {{0, StackInfo({{"B", 1}})}, {1, StackInfo({{"R", 2}})}};
    EXPECT_EQ(Smart(), To(1, 4)) << "the last of several equal cells";

    // Two red beside three: they are consumed, and the blue below meets more blue.
    FillBoard({{1, {{"R", 3}, {"B", 2}}}, {2, {{"B", 2}}}, {4, {{"G", 1}}}});
    EXPECT_EQ(Smart(), To(1, 0));

    // A stack that falls beside the drop merges with it; one that falls elsewhere triggers nothing.
    FillBoard({{2, {{"G", 1}}}});
    hand = {{0, StackInfo({{"R", 1}})}};
    spawns[{0, 0, 0}] = {StackInfo({{"R", 2}}), 1};
    EXPECT_EQ(Smart(), To(0, 1));
}

TEST_F(BotChoiceTest, BotsDropNothingWithoutAStackOrAFreeCell) {
    EXPECT_EQ(Normal(), std::nullopt);
    EXPECT_EQ(Smart(), std::nullopt);
    hand = {{0, StackInfo({{"R", 1}})}};
    FillBoard({{0, {{"B", 1}}}, {1, {{"R", 1}}}, {2, {{"B", 1}}}, {3, {{"R", 1}}}, {4, {{"B", 1}}}});
    EXPECT_EQ(Normal(), std::nullopt);
    EXPECT_EQ(Smart(), std::nullopt);
}

TEST(CompositeBotAI, LeavesEachDropToTheChosenBot) {
    struct FixedBotAI final : IBotAI {
        explicit FixedBotAI(int slot) : slot(slot) {}
        Push TryGetNextPush(int) override { return BotPush{slot, {}}; }
        int slot;
    };
    const Engine::LogCapture log;
    CompositeBotAI::List list;
    for (const int slot : {0, 1}) list.push_back(std::make_unique<FixedBotAI>(slot));
    int index = 0;
    CompositeBotAI composite(std::move(list), [&] { return index++; });
    EXPECT_EQ(composite.TryGetNextPush(3)->SlotIndex, 0);
    EXPECT_EQ(composite.TryGetNextPush(2)->SlotIndex, 1);
    EXPECT_EQ(composite.TryGetNextPush(1), std::nullopt);
    EXPECT_THAT(log.Texts(), testing::Contains(testing::HasSubstr("Bot AI not found (index: 2, count: 2)")));
    EXPECT_THROW(CompositeBotAI({}, [] { return 0; }), std::invalid_argument);
}

}  // namespace
}  // namespace Contexts::Game
