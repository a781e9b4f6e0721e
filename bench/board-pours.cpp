// Measures a frame of the whole game, without drawing, in a battle's busiest moments: three layers of ten chips pour at
// once, alone or while both heroes cast.

#include "bench/Allocations.h"
#include "bench/Game.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Transform.h"
#include "framework/identity/IdentityManager.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/SimpleChipCreator.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Contexts::Game;
using Contexts::Game::Controllers::GridController;
using Contexts::Game::Controllers::StackInfo;

/// Plays the largest fire effect from one side and a merge's small shots from the other.
void CastFromBothSides() {
    const auto find = [](const char* side) {
        const auto player = Orvex::IdentityManagement::IdentityManager::Singleton()->GetIdentity("Players", side, 0);
        return player->GetComponent<PlayerView>();
    };
    const auto cast = [](const char* visual, const auto& caster, const auto& target) {
        Engine::Assets::Load<Configs::Abilities::AbilityVisualConfig>(visual)
            ->SafeBeforeImpaction(caster, target->TargetTransform(), 1)
            .Forget();
    };
    const auto player = find("LocalPlayer"), rival = find("RemotePlayer");
    cast("Effects/Casts/staff-ember", player, rival);
    cast("Effects/Casts/merge-fire", rival, player);
    cast("Effects/Casts/hit-fire", rival, rival);
}

void ThreePours(benchmark::State& state) {
    Game game;
    game.BeginDuel();

    const auto grid = ::Controllers::Get<GridController>();
    const auto freeCells = grid->GetFreeCells();
    const auto clear = [](const auto& cell) {
        for (auto chips = cell->PopChips(); !chips.empty(); chips = cell->PopChips()) {
            for (const auto& chip : chips) Engine::Destroy(&chip->GetGameObject());
        }
    };
    // Uses new chips each time and bypasses the controller, since the duel goes on meanwhile.
    const auto pour = [&] {
        for (std::size_t i = 0; i < 3; ++i) {
            const auto source = freeCells[2 * i], target = freeCells[2 * i + 1];
            clear(source);
            clear(target);
            const auto chips =
                Factory::SimpleChipCreator().CreateStack(StackInfo({{"CHIP_RED", 10}}), source->ChipsRoot());
            target->PushChips(chips);
            MoveChipsView(chips, target, 0, grid);
        }
    };
    int frames = 0;
    for (auto _ : state) {
        if (frames++ % 30 == 0) {
            state.PauseTiming();
            game.Wait(60);
            if (state.range(0) != 0) CastFromBothSides();
            game.Wait(30);
            pour();
            game.Wait(15);
            allocations = 0;
            state.ResumeTiming();
        }
        game.Frame();
    }
    state.counters["allocations"] = static_cast<double>(allocations);
}
BENCHMARK(ThreePours)->ArgName("casts")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
