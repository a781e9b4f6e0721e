#include "tutorials/actions/TimeActions.h"

#include "engine/tasks/Waits.h"

#include <algorithm>
#include <cmath>

namespace Tutorials::Game {

Engine::Task<> WaitTime::Wait() {
    const double milliseconds = std::nearbyint(std::max(sec, 0.0f) * 1000);
    co_await (ignoreTimescale ? Engine::RealDelay(milliseconds) : Engine::Delay(milliseconds));
    Finish();
}

}  // namespace Tutorials::Game
