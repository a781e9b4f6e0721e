#include "bench/Allocations.h"
#include "bench/Game.h"
#include "framework/forms/FormManager.h"
#include "ui/lobby/forms/LobbyPvPForm.h"

#include <benchmark/benchmark.h>

/// Measures an idle frame of the lobby, without drawing.
namespace {

void QuietLobby(benchmark::State& state) {
    Game game;
    const auto form = Orvex::FormManagement::FormManager::Singleton()->GetForm<UI::Forms::LobbyPvPForm>();
    if (!form || !form->IsOpen()) return state.SkipWithError("The lobby has not opened");
    const long before = allocations;
    for (auto _ : state) game.Frame();
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(QuietLobby)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
