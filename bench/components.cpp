// Measures a frame with two thousand components, without and with a trivial `OnUpdate`.

#include "bench/Allocations.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Engine;

class Idle : public Component {};

class Busy : public Component {
protected:
    void OnUpdate() override { ++count; }

private:
    int count = 0;
};

template <class T>
void QuietFrame(benchmark::State& state) {
    Scenes::Create("Bench");
    for (int i = 0; i < 2000; ++i) GameObject::Create("object")->AddComponent<T>();
    const auto frame = [] {
        Time::Advance(Time::FromMilliseconds(16));
        PlayerLoop::RunFrame();
    };
    frame();
    frame();
    allocations = 0;
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(allocations);
    Scenes::UnloadAll();
}
BENCHMARK(QuietFrame<Idle>)->Unit(benchmark::kMicrosecond);
BENCHMARK(QuietFrame<Busy>)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
