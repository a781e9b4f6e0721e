#include "engine/elements/ElementTimer.h"

namespace Engine {

void ElementTimer::Pause() {
    if (state) state->isOn = false;
}

void ElementTimer::Resume() {
    if (!state) return;
    state->isOn = true;
    state->due = Time::UnscaledNow() + state->first;
}

}  // namespace Engine
