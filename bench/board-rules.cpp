// Measures how long a smart bot takes to choose a drop: three stacks on 19 cells, each tried on a copy of the board.

#include "bench/Allocations.h"
#include "engine/values/Random.h"
#include "tests/game/battle/rules/BoardSettler.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Contexts::Game;

const std::vector<std::string> colors{"CHIP_RED", "CHIP_BLUE", "CHIP_GREEN", "CHIP_PURPLE", "CHIP_YELLOW"};

GridScheme HalfFullBoard(Engine::Random& random) {
    std::vector<CellPosition> positions;
    for (int y = -2; y <= 2; ++y) {
        for (int x = y == 0 || y % 2 != 0 ? -2 : -1; x <= (y == 0 ? 2 : 1); ++x) positions.push_back({x, y, 0});
    }
    GridScheme board(positions);
    for (std::size_t i = 0; i < board.Cells().size(); i += 2) {
        for (int layer = 0; layer < 3; ++layer) {
            board.Cells()[i].PushChips({colors[static_cast<std::size_t>(random.Range(0, 5))], random.Range(2, 5)});
        }
    }
    return board;
}

void OneLookOfASmartBot(benchmark::State& state) {
    Engine::Random random(3);
    const auto board = HalfFullBoard(random);
    const std::vector<std::string> hand[] = {
        {colors[0], colors[0], colors[1], colors[1], colors[1]},
        {colors[2], colors[2], colors[2], colors[3], colors[3]},
        {colors[4], colors[4], colors[1], colors[1]},
    };
    GridScheme trial;
    BoardSettler settler(10);
    const auto tryAllDrops = [&] {
        for (const auto& stack : hand) {
            for (std::size_t i = 0; i < board.Cells().size(); ++i) {
                trial = board;
                auto& cell = trial.Cells()[i];
                cell.PushChips(stack);
                settler.Settle(trial, {&cell});
            }
        }
    };
    for (int i = 0; i < 10; ++i) tryAllDrops();
    allocations = 0;
    for (auto _ : state) tryAllDrops();
    state.counters["allocations"] = static_cast<double>(allocations);
}
BENCHMARK(OneLookOfASmartBot)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
