#pragma once

#include "engine/values/TimeSpan.h"

namespace Orvex::HorlanLoop {

/// More than a second has passed; once a frame at most.
struct TickEvent {};

struct TimeOffsetChangedEvent {
    Engine::TimeSpan Value;
    Engine::TimeSpan OldValue;

    Engine::TimeSpan Diff() const { return Value - OldValue; }
};

}  // namespace Orvex::HorlanLoop
