#include "engine/frame/Time.h"

#include <algorithm>
#include <utility>

namespace Engine::Time {
namespace {

struct State {
    int frame = 0;
    Duration now{}, unscaledNow{};
    Duration delta{}, unscaledDelta{};
    float scale = 1.0f;
    std::function<Duration()> source;
} state;

}  // namespace

int Frame() { return state.frame; }
float Delta() { return static_cast<float>(Seconds(state.delta)); }
float UnscaledDelta() { return static_cast<float>(Seconds(state.unscaledDelta)); }
Duration ExactDelta() { return state.delta; }
Duration ExactUnscaledDelta() { return state.unscaledDelta; }
Duration Now() { return state.now; }
Duration UnscaledNow() { return state.unscaledNow; }

Duration FromMilliseconds(double milliseconds) {
    constexpr double MaxMilliseconds = 1e12;  // the cap for endless waits, 30 years, still fits into a `Duration`
    return Duration(static_cast<Duration::rep>(std::clamp(milliseconds, 0.0, MaxMilliseconds) * 1e4) * 100);
}

double RealSinceStart() { return Seconds(state.source ? state.source() : state.unscaledNow); }

float Scale() { return state.scale; }
void SetScale(float scale) { state.scale = std::max(scale, 0.0f); }

void Advance(Duration elapsed, Duration maxDelta) {
    ++state.frame;
    state.unscaledDelta = elapsed;
    const auto capped = std::min(elapsed, maxDelta);
    state.delta = state.scale == 1.0f
                      ? capped
                      : Duration(static_cast<Duration::rep>(static_cast<double>(capped.count()) * state.scale));
    state.unscaledNow += state.unscaledDelta;
    state.now += state.delta;
}

void SetSource(std::function<Duration()> source) { state.source = std::move(source); }

void Reset() { state = {}; }

}  // namespace Engine::Time
