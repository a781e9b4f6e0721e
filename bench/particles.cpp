// Measures a frame that updates and draws five thousand particles.

#include "bench/Allocations.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"
#include "engine/frame/Program.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Engine;

template <bool OnCanvas>
void FiveThousandParticles(benchmark::State& state) {
    Program program;
    Ref<GameObject> parent;
    if (OnCanvas) {
        parent = &Canvas::Create("canvas")->GetGameObject();
    } else {
        GameObject::Create("camera")->AddComponent<Camera>();
    }
    const auto effect = Make<ParticleEffect>();
    effect->sprite = Assets::Load<Sprite>("Effects/spark");
    effect->endless = true;
    effect->rate = 500;
    effect->gravity = {0, -1, 0};
    effect->sizeOverLife = {{0, 0}, {0.2f, 1}, {1, 0}};
    effect->most = 600;
    for (int i = 0; i < 10; ++i) {
        const auto system = GameObject::Create("system", parent)->AddComponent<ParticleSystem>();
        system->SetEffect(effect);
        system->Play();
    }
    for (int i = 0; i < 100; ++i) program.Frame(0.016);
    allocations = 0;
    for (auto _ : state) program.Frame(0.016);
    state.counters["allocations a frame"] = static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(FiveThousandParticles<false>)->Name("in the world")->Unit(benchmark::kMicrosecond);
BENCHMARK(FiveThousandParticles<true>)->Name("on a canvas")->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
