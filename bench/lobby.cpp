#include "bench/Allocations.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "framework/forms/FormManager.h"
#include "game/app/Start.h"
#include "tools/Player.h"
#include "ui/lobby/forms/LobbyPvPForm.h"

#include <filesystem>

#include <benchmark/benchmark.h>

/// A frame of the lobby in which nobody does anything, drawing aside.
namespace {

void QuietLobby(benchmark::State& state) {
    Engine::Log::SetTerminal(false);
    Engine::Program program({.window = false});
    const auto folder = std::filesystem::temp_directory_path() / "tessaril-bench";
    SkipTutorials(folder);
    Engine::Application::SetDataFolder(folder);
    Tessaril::Start();
    for (int frame = 0; frame < 600; ++frame) {
        program.Frame(0.016);
        Engine::MainThread::EndBackgroundWork();
    }
    const auto form = Orvex::FormManagement::FormManager::Singleton()->GetForm<UI::Forms::LobbyPvPForm>();
    if (!form || !form->IsOpen()) return state.SkipWithError("The lobby has not opened");
    const long before = allocations;
    for (auto _ : state) program.Frame(0.016);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(QuietLobby)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
