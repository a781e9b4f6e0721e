#pragma once

#include "engine/values/TimeSpan.h"

namespace Orvex::HorlanLoop {

/// Published once a second, but at most once a frame.
struct TickEvent {};

struct TimeOffsetChangedEvent {
    Engine::TimeSpan Value;
    Engine::TimeSpan OldValue;

    Engine::TimeSpan Diff() const { return Value - OldValue; }
};

}  // namespace Orvex::HorlanLoop
