#pragma once

#include "engine/tasks/Task.h"

namespace Engine {

/// Waits for the task. That it was cancelled, or that its object went meanwhile, counts as an end like any other; only
/// a failure is thrown.
Task<> Settled(AnyTask task);

}  // namespace Engine
