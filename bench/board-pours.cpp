// A frame of the whole program, drawing aside, in a battle's busiest moments: three layers of ten chips pour at once,
// alone or while both figures cast.

#include "bench/Allocations.h"
#include "engine/assets/Assets.h"
#include "engine/frame/Application.h"
#include "engine/frame/Program.h"
#include "engine/scene/Transform.h"
#include "framework/identity/IdentityManager.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/ControllersLocator.h"
#include "game/app/Start.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/SimpleChipCreator.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/visuals/AbilityVisualConfig.h"
#include "tools/Player.h"

#include <filesystem>

#include <benchmark/benchmark.h>

namespace {

using namespace Contexts::Game;
using Contexts::Game::Controllers::GridController;
using Contexts::Game::Controllers::StackInfo;

constexpr double FrameTime = 1 / 60.0;

/// Removed when the program has written its last record.
struct DataFolder {
    std::filesystem::path path = std::filesystem::temp_directory_path() / "tessaril-bench-pours";
    ~DataFolder() { std::filesystem::remove_all(path); }
};

/// The most fire that there is, and the merges' little shots back.
void CastFromBothSides() {
    const auto find = [](const char* side) {
        const auto player = Orvex::IdentityManagement::IdentityManager::Singleton()->GetIdentity("Players", side, 0);
        return player->GetComponent<PlayerView>();
    };
    const auto cast = [](const char* look, const auto& caster, const auto& target) {
        Engine::Assets::Load<Configs::Abilities::AbilityVisualConfig>(look)
            ->SafeBeforeImpaction(caster, target->TargetTransform(), 1)
            .Forget();
    };
    const auto player = find("LocalPlayer"), rival = find("RemotePlayer");
    cast("Effects/Casts/staff-ember", player, rival);
    cast("Effects/Casts/merge-fire", rival, player);
    cast("Effects/Casts/hit-fire", rival, rival);
}

void ThreePours(benchmark::State& state) {
    const DataFolder folder;
    Engine::Program program{{.window = false}};
    SkipTutorials(folder.path);
    Engine::Application::SetDataFolder(folder.path);
    Tessaril::Start();
    while (!Orvex::Kernel::KernelApplication::IsInitialized()) program.Frame(FrameTime);
    for (int i = 0; i < 200; ++i) program.Frame(FrameTime);
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Game").Forget();
    for (int i = 0; i < 200; ++i) program.Frame(FrameTime);

    const auto grid = ::Controllers::Get<GridController>();
    const auto free = grid->GetFreeCells();
    const auto clear = [](const auto& cell) {
        for (auto chips = cell->PopChips(); !chips.empty(); chips = cell->PopChips()) {
            for (const auto& chip : chips) Engine::Destroy(&chip->GetGameObject());
        }
    };
    // New chips each time, and past the controller: the duel goes on meanwhile.
    const auto pour = [&] {
        for (std::size_t i = 0; i < 3; ++i) {
            const auto giver = free[2 * i], receiver = free[2 * i + 1];
            clear(giver);
            clear(receiver);
            const auto chips =
                Factory::SimpleChipCreator().CreateStack(StackInfo({{"CHIP_RED", 10}}), giver->ChipsRoot());
            receiver->PushChips(chips);
            MoveChipsView(chips, receiver, 0, grid);
        }
    };
    int frames = 0;
    for (auto _ : state) {
        if (frames++ % 30 == 0) {
            state.PauseTiming();
            for (int i = 0; i < 60; ++i) program.Frame(FrameTime);
            if (state.range(0) != 0) CastFromBothSides();
            for (int i = 0; i < 30; ++i) program.Frame(FrameTime);
            pour();
            for (int i = 0; i < 15; ++i) program.Frame(FrameTime);
            allocations = 0;
            state.ResumeTiming();
        }
        program.Frame(FrameTime);
    }
    state.counters["allocations"] = static_cast<double>(allocations);
}
BENCHMARK(ThreePours)->ArgName("casts")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
