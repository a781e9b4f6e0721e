// Measures a frame with a thousand running tweens, half of them in endless sequences.

#include "engine/motion/Tweens.h"

#include "bench/Allocations.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"
#include "engine/motion/Motion.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Engine;

void ThousandTweens(benchmark::State& state) {
    Scenes::Create("Bench");
    for (int i = 0; i < 500; ++i) {
        const auto object = GameObject::Create("thing");
        Tweens::Scale(object, 2, 1e6f).SetEase(Ease::OutBack);
        Sequence pulse;
        pulse.Append(Tweens::LocalPosition(object, {1, 2, 3}, 0.25f));
        pulse.Append(Tweens::LocalPosition(object, {3, 2, 1}, 0.25f));
        pulse.SetEndless();
    }
    const auto frame = [] {
        Time::Advance(Time::FromMilliseconds(16));
        PlayerLoop::RunFrame();
    };
    for (int i = 0; i < 100; ++i) frame();
    allocations = 0;
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(allocations);
    Detail::RunningMotions::Reset();
    Scenes::UnloadAll();
}
BENCHMARK(ThousandTweens)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
