// Five thousand particles a frame.

#include "bench/Allocations.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Engine;

void FiveThousandParticles(benchmark::State& state) {
    Scenes::Create("Bench");
    const auto effect = Make<ParticleEffect>();
    effect->endless = true;
    effect->rate = 500;
    effect->gravity = {0, -1, 0};
    effect->sizeOverLife = {{0, 0}, {0.2f, 1}, {1, 0}};
    effect->most = 600;
    for (int i = 0; i < 10; ++i) {
        const auto system = GameObject::Create("system")->AddComponent<ParticleSystem>();
        system->SetEffect(effect);
        system->Play();
    }
    const auto frame = [] {
        Time::Advance(Time::FromMilliseconds(16));
        PlayerLoop::RunFrame();
    };
    for (int i = 0; i < 100; ++i) frame();
    allocations = 0;
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(allocations);
    Scenes::UnloadAll();
}
BENCHMARK(FiveThousandParticles)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
