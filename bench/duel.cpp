#include "bench/Allocations.h"
#include "bench/Game.h"
#include "framework/forms/FormManager.h"
#include "ui/battle/GameHUD.h"

#include <benchmark/benchmark.h>

/// Measures a frame of a duel, without drawing, while the player thinks: with the HUD (1) and without it (0).
namespace {

void QuietDuel(benchmark::State& state) {
    Game game;
    game.BeginDuel();
    const auto hud = Orvex::FormManagement::FormManager::Singleton()->GetForm<UI::GameHUD>();
    if (!hud || !hud->IsOpen()) return state.SkipWithError("The duel has not begun");
    if (state.range(0) == 0) hud->Close();
    const long before = allocations;
    for (auto _ : state) game.Frame();
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(QuietDuel)->Arg(0)->Arg(1)->Iterations(600)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
