// Measures what a running state machine costs per frame.

#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"
#include "framework/outline/StateMachineBuilder.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Orvex::Outline;

class Counting final : public StateAction {
public:
    explicit Counting(int& count) : count(count) {}
    void Update() override { ++count; }

private:
    int& count;
};

void FrameWithTenActions(benchmark::State& state) {
    int count = 0;
    Engine::Own<StateMachine> machine;
    if (state.range(0) > 0) {
        StateMachineBuilder builder;
        auto declared = builder.EventState("Entry", "Turn").StateBegin("Turn");
        for (int i = 0; i < state.range(0); ++i) declared.Action<Counting>(count);
        machine = builder.Build();
        machine->Start();
    }
    for (auto _ : state) {
        Engine::Time::Advance(Engine::Time::FromMilliseconds(16));
        Engine::PlayerLoop::RunFrame();
    }
    benchmark::DoNotOptimize(count);
}
BENCHMARK(FrameWithTenActions)->ArgName("actions")->Arg(0)->Arg(10);

}  // namespace

BENCHMARK_MAIN();
