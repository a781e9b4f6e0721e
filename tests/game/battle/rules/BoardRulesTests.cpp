#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "tests/game/battle/rules/BoardSettler.h"

#include <gmock/gmock.h>

namespace Contexts::Game {
namespace {

using Controllers::LayerInfo;
using Controllers::StackInfo;
using testing::ElementsAre;

std::vector<std::string> ChipIds(std::string_view text) {
    std::vector<std::string> ids;
    for (const char letter : text) ids.emplace_back(1, letter);
    return ids;
}

/// Creates a board from stacks written as letters, from bottom to top; "" is a free cell.
GridScheme Board(const std::vector<std::pair<CellPosition, std::string_view>>& stacks) {
    std::vector<CellPosition> positions;
    for (const auto& [position, chips] : stacks) positions.push_back(position);
    GridScheme board(positions);
    for (const auto& [position, chips] : stacks) board.Find(position)->PushChips(ChipIds(chips));
    return board;
}

std::string ChipsAt(GridScheme& board, const CellPosition& position) {
    std::string text;
    for (const auto& id : board.Find(position)->Chips) text += id;
    return text;
}

/// Describes a move: in "R (-1, 0)>(0, 0) 4=7" four red chips move over and make a layer of seven.
std::string Describe(const StackLink& move) {
    const auto positionOf = [](const CellData* cell) {
        return Engine::Format("({0}, {1})", cell->Position.x, cell->Position.y);
    };
    const int count = move.FromCell->GetFirstLayerCount();
    return Engine::Format(
        "{0} {1}>{2} {3}={4}", move.FromCell->GetFirstChip(), positionOf(move.FromCell), positionOf(move.ToCell), count,
        count + move.ToCell->GetFirstLayerCount());
}

std::vector<std::string> MovesFrom(GridScheme& board, const CellPosition& start, int consumingLayerCount = 100) {
    std::vector<std::string> moves;
    BoardSettler settler(consumingLayerCount);
    settler.OnMove = [&](const StackLink& move) { moves.push_back(Describe(move)); };
    settler.OnConsumed = [&](const CellData& cell, const LayerInfo& layer) {
        moves.push_back(layer.ToString() + " from " + cell.Position.ToString());
    };
    settler.Settle(board, {board.Find(start)});
    return moves;
}

/// Creates the board of 19 cells on which duels are played.
GridScheme DuelBoard() {
    std::vector<CellPosition> positions;
    for (int y = -2; y <= 2; ++y) {
        const int from = y == 0 || y % 2 != 0 ? -2 : -1;
        const int to = y == 0 ? 2 : 1;
        for (int x = from; x <= to; ++x) positions.push_back({x, y, 0});
    }
    return GridScheme(positions);
}

TEST(CellData, DistinguishesItsTopLayerFromTheRest) {
    CellData cell{{}, ChipIds("ABAA")};
    EXPECT_EQ(cell.GetFirstLayerCount(), 2);
    EXPECT_EQ(cell.GetNextLayerId(), "B");

    auto copy = cell;
    EXPECT_EQ(copy.PopChips(), (LayerInfo{"A", 2}));
    EXPECT_EQ(copy.GetFirstLayerCount(), 1);
    EXPECT_EQ(copy.GetNextLayerId(), "A");
    copy.PushChips({"B", 2});
    EXPECT_EQ(copy.Chips, ChipIds("ABBB"));
    EXPECT_EQ(cell.Chips, ChipIds("ABAA")) << "a copy is independent";

    CellData free;
    EXPECT_EQ(free.GetFirstLayerCount(), 0);
    EXPECT_EQ(free.GetFirstChip(), "");
    EXPECT_EQ(free.PopChips().ChipsCount, 0);
    EXPECT_EQ((CellData{{}, ChipIds("CCC")}).GetNextLayerId(), "");
}

TEST(StackInfo, GroupsChipsIntoLayers) {
    const auto stack = StackInfo::FromChips(ChipIds("aab"));
    EXPECT_EQ(stack.ToString(), "2xa, 1xb");
    EXPECT_EQ(stack.Unroll(), ChipIds("baa"));
    EXPECT_TRUE(stack.IsValid());

    EXPECT_FALSE(StackInfo().IsValid());
    EXPECT_FALSE(StackInfo({{"a", 2}, {"", 1}}).IsValid());
    EXPECT_FALSE(StackInfo({{"a", 0}}).IsValid());

    const auto turned = StackInfo::FromChips(ChipIds("baa"));
    EXPECT_NE(stack, turned);
    EXPECT_EQ(std::hash<StackInfo>()(stack), std::hash<StackInfo>()(turned));
}

TEST(GridScheme, ListsNeighborsCounterClockwiseFromTheEast) {
    struct Case {
        CellPosition position;
        std::vector<CellPosition> neighbors;
    };
    const Case cases[] = {
        {{0, 0}, {{1, 0}, {0, 1}, {-1, 1}, {-1, 0}, {-1, -1}, {0, -1}}},
        {{0, 1}, {{1, 1}, {1, 2}, {0, 2}, {-1, 1}, {0, 0}, {1, 0}}},
        {{0, -1}, {{1, -1}, {1, 0}, {0, 0}, {-1, -1}, {0, -2}, {1, -2}}},
        {{-2, 0}, {{-1, 0}, {-2, 1}, {-2, -1}}},  // at the border
        {{0, 2}, {{1, 2}, {-1, 2}, {-1, 1}, {0, 1}}},
    };
    auto board = DuelBoard();
    ASSERT_EQ(board.Cells().size(), 19);
    for (const auto& [position, neighbors] : cases) {
        std::vector<CellPosition> found;
        for (const auto* cell : board.GetNeighbors(*board.Find(position))) found.push_back(cell->Position);
        EXPECT_EQ(found, neighbors) << position.ToString();
    }
    EXPECT_THROW(Board({{{1, 0}, ""}, {{0, 0}, ""}, {{1, 0}, ""}}), std::invalid_argument)
        << "two cells at the same position";
}

TEST(Merging, ResolvesAWholeDrop) {
    auto board = Board({
        {{0, 0}, "BBRRR"},
        {{1, 0}, "GRRR"},
        {{-1, 0}, "RRRR"},
        {{0, 1}, "BBBBB"},
        {{2, 0}, "GG"},
    });
    EXPECT_THAT(
        MovesFrom(board, {0, 0}, 10), ElementsAre(
                                          "R (-1, 0)>(0, 0) 4=7", "R (0, 0)>(1, 0) 7=10", "B (0, 1)>(0, 0) 5=7",
                                          "10xR from (1, 0, 0)", "G (2, 0)>(1, 0) 2=3"));
    EXPECT_EQ(ChipsAt(board, {0, 0}), "BBBBBBB");
    EXPECT_EQ(ChipsAt(board, {1, 0}), "GGG");
    EXPECT_EQ(ChipsAt(board, {-1, 0}) + ChipsAt(board, {0, 1}) + ChipsAt(board, {2, 0}), "");
}

TEST(Merging, ChoosesWhichCellGives) {
    struct Case {
        std::string_view what;
        std::vector<std::pair<CellPosition, std::string_view>> stacks;  // the first one is dropped
        std::vector<std::string> moves;
    };
    const Case cases[] = {
        {"the last neighbour gives, unless the root uncovers a partner",
         {{{0, 0}, "R"}, {{1, 0}, "R"}, {{-1, 0}, "R"}},
         {"R (-1, 0)>(0, 0) 1=2", "R (1, 0)>(0, 0) 1=3"}},
        {"a chain flows in from its end",
         {{{0, 0}, "R"}, {{1, 0}, "R"}, {{2, 0}, "RR"}},
         {"R (2, 0)>(1, 0) 2=3", "R (1, 0)>(0, 0) 3=4"}},
        {"a next layer without a partner stays covered",
         {{{0, 0}, "BR"}, {{1, 0}, "R"}, {{-1, 0}, "G"}},
         {"R (1, 0)>(0, 0) 1=2"}},
        {"what a giver uncovers merges too",
         {{{0, 0}, "R"}, {{1, 0}, "GR"}, {{2, 0}, "G"}},
         {"R (1, 0)>(0, 0) 1=2", "G (2, 0)>(1, 0) 1=2"}},
        {"nothing to do", {{{0, 0}, "R"}, {{1, 0}, "G"}, {{-1, 0}, ""}}, {}},
        {"a free cell", {{{0, 0}, ""}, {{1, 0}, "G"}, {{-1, 0}, ""}}, {}},
    };
    for (const auto& [what, stacks, moves] : cases) {
        auto board = Board(stacks);
        EXPECT_EQ(MovesFrom(board, stacks.front().first), moves) << what;
    }
}

TEST(Merging, ChoosesEachMoveByTheCurrentBoard) {
    auto board = Board({{{0, 0}, "BR"}, {{1, 0}, "R"}, {{-1, 0}, ""}});
    Merging merging;
    merging.Begin(board, *board.Find({0, 0}));
    ASSERT_TRUE(merging.HasMove());
    board.Find({-1, 0})->PushChips({"B", 1});
    EXPECT_EQ(Describe(*merging.NextMove()), "R (0, 0)>(1, 0) 1=2") << "the blue chip has a partner now";

    merging.Begin(board, *board.Find({0, 0}));
    ASSERT_TRUE(merging.HasMove());
    board.Find({1, 0})->PopChips();
    EXPECT_FALSE(merging.NextMove());
}

TEST(Consuming, TakesOneLayerOfACellAtATime) {
    auto board = Board({{{0, 0}, "R"}, {{2, 0}, "GGGBBBB"}, {{4, 0}, "YYYY"}, {{6, 0}, "YY"}});
    EXPECT_THAT(
        MovesFrom(board, {0, 0}, 3), ElementsAre("4xB from (2, 0, 0)", "4xY from (4, 0, 0)", "3xG from (2, 0, 0)"));
    EXPECT_EQ(ChipsAt(board, {6, 0}), "YY");
}

class SeededBoard : public testing::TestWithParam<int> {};

TEST_P(SeededBoard, ComesToRestWithEveryChipAccountedFor) {
    const int turns = 250'000;
    const int consumingLayerCount = GetParam();
    const std::vector<std::string> colors{"CHIP_RED", "CHIP_BLUE", "CHIP_GREEN", "CHIP_PURPLE", "CHIP_YELLOW"};
    Engine::Random random(7);
    auto board = DuelBoard();
    long dropped = 0;
    long consumed = 0;
    BoardSettler settler(consumingLayerCount);
    settler.OnConsumed = [&](const CellData&, const LayerInfo& layer) {
        ASSERT_GE(layer.ChipsCount, consumingLayerCount);
        consumed += layer.ChipsCount;
    };

    for (int turn = 0; turn < turns; ++turn) {
        auto* cell = &board.Cells()[static_cast<std::size_t>(random.Range(0, 19))];
        while (!cell->IsFree()) consumed += cell->PopChips().ChipsCount;
        for (int layer = random.Range(1, 4); layer > 0; --layer) {
            const int count = random.Range(2, 5);
            cell->PushChips({colors[static_cast<std::size_t>(random.Range(0, 5))], count});
            dropped += count;
        }
        settler.Settle(board, {cell});

        long onBoard = 0;
        for (const auto& boardCell : board.Cells()) {
            ASSERT_LT(boardCell.GetFirstLayerCount(), consumingLayerCount);
            onBoard += static_cast<long>(boardCell.Chips.size());
        }
        ASSERT_EQ(dropped, consumed + onBoard) << "turn " << turn;
    }
}

INSTANTIATE_TEST_SUITE_P(ConsumingAt, SeededBoard, testing::Values(4, 7, 10, 20));

}  // namespace
}  // namespace Contexts::Game
