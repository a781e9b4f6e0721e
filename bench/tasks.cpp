// Measures `co_await` on a finished task, and a frame in which ten thousand tasks wait for the next one.

#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"
#include "engine/tasks/Waits.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Engine;

Task<int> Ready(int value) { co_return value; }

Task<int> AwaitMany(int count) {
    int sum = 0;
    for (int i = 0; i < count; ++i) sum += co_await Ready(i);
    co_return sum;
}

void AwaitEndedTask(benchmark::State& state) {
    constexpr int TaskCount = 1000;
    for (auto _ : state) benchmark::DoNotOptimize(AwaitMany(TaskCount));
    state.SetItemsProcessed(state.iterations() * TaskCount);
}
BENCHMARK(AwaitEndedTask);

Task<> WaitForFrames() {
    while (true) co_await NextFrame();
}

void TenThousandWaitForTheNextFrame(benchmark::State& state) {
    for (int i = 0; i < 10000; ++i) WaitForFrames().Forget();
    for (auto _ : state) {
        Time::Advance(Time::FromMilliseconds(16));
        PlayerLoop::RunFrame();
    }
    EndAllTasks();
}
BENCHMARK(TenThousandWaitForTheNextFrame)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
