/*
 * Stops and restarts the timer state that handles share; a handle without one does nothing.
 */
#include "engine/elements/ElementTimer.h"

namespace Engine {

void ElementTimer::Pause() {
    if (state) state->isRunning = false;
}

void ElementTimer::Resume() {
    if (!state) return;
    state->isRunning = true;
    state->dueTime = Time::UnscaledNow() + state->delay;
}

}  // namespace Engine
