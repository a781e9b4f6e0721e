// Measures publishing to none, three and a hundred subscribers, compared with Boost.Signals2; and a log call below the
// minimum level.

#include "framework/events/EventRouter.h"

#include <benchmark/benchmark.h>
#include <boost/signals2.hpp>

namespace {

using Orvex::EventRouting::EventRouter;
namespace Trace = Orvex::Core::Logging::Trace;

struct CountChanged {
    int Count = 0;
    int Diff = 0;
};

void Publish(benchmark::State& state) {
    Orvex::Core::CompositeDisposable disposables;
    int sum = 0;
    for (int i = 0; i < state.range(0); ++i) {
        Subscribe<CountChanged>(
            *EventRouter::Singleton(), [&sum](const CountChanged& event) { sum += event.Count; }, disposables);
    }
    for (auto _ : state) {
        EventRouter::Singleton()->Publish(CountChanged{1, 1});
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(Publish)->Arg(0)->Arg(3)->Arg(100);

void BoostSignal(benchmark::State& state) {
    boost::signals2::signal<void(const CountChanged&)> signal;
    int sum = 0;
    for (int i = 0; i < state.range(0); ++i) {
        signal.connect([&sum](const CountChanged& event) { sum += event.Count; });
    }
    for (auto _ : state) {
        signal(CountChanged{1, 1});
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(BoostSignal)->Arg(0)->Arg(3)->Arg(100);

void TraceBelowItsLevel(benchmark::State& state) {
    const std::string text = "a message that nobody reads";
    for (auto _ : state) Trace::Verbose<EventRouter>(text);
}
BENCHMARK(TraceBelowItsLevel);

}  // namespace

BENCHMARK_MAIN();
