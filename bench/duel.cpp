#include "bench/Allocations.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "framework/forms/FormManager.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/Start.h"
#include "ui/battle/GameHUD.h"

#include <filesystem>

#include <benchmark/benchmark.h>

/// A frame of a duel in which the player thinks, drawing aside: with the HUD (1) and without it (0).
namespace {

void QuietDuel(benchmark::State& state) {
    Engine::Log::SetTerminal(false);
    Engine::Program program({.window = false});
    Engine::Application::SetDataFolder(std::filesystem::temp_directory_path() / "tessaril-bench");
    Tessaril::Start();
    const auto wait = [&program](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            program.Frame(0.016);
            Engine::MainThread::EndBackgroundWork();
        }
    };
    wait(300);
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Game").Forget();
    wait(600);
    const auto hud = Orvex::FormManagement::FormManager::Singleton()->GetForm<UI::GameHUD>();
    if (!hud || !hud->IsOpen()) return state.SkipWithError("The duel has not begun");
    if (state.range(0) == 0) hud->Close();
    const long before = allocations;
    for (auto _ : state) program.Frame(0.001);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(QuietDuel)->Arg(0)->Arg(1)->Iterations(3000)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
