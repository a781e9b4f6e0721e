/*
 * Waits through `Ended`, which throws nothing itself, and then acts only on a failure.
 */
#include "engine/tasks/Settled.h"

namespace Engine {

Task<> Settled(AnyTask task) {
    co_await task.Ended();
    const auto* state = task.GetState();
    if (state && state->GetOutcome() == Detail::TaskState::Outcome::Failed) task.GetState()->Raise();
}

}  // namespace Engine
