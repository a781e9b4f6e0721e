#pragma once

#include "engine/tasks/TaskState.h"

#include <cstdint>
#include <exception>
#include <functional>

/// The frame's side of tasks: what the player loop calls to let waiting tasks go on.
namespace Engine {

/// The four places of a frame where waits end.
enum class TaskStep { NextFrame, Update, LateUpdate, EndOfFrame };

/// Ends the waits that are due here, in the order in which they were started.
void RunTaskStep(TaskStep step);

/// Hands failures that nobody has awaited to the log, or to the handler that has taken that over.
void ReportUntakenFailures();
void SetFailureHandler(std::function<void(std::exception_ptr)> handler);

/// Cancels all tasks and forgets all waits: the end of a program's run.
void EndAllTasks();

namespace Detail {

/// A wait that a frame's step ends.
class StepWait : public ResultState<void> {
public:
    StepWait();

    virtual bool IsDue() { return true; }
    bool IsOfEarlierFrame() const;

    std::uint64_t Started() const { return started; }

private:
    std::uint64_t started;
    int frame;
};

void AddStepWait(TaskStep step, StateRef<StepWait> wait);

/// Waits that were cut short: whoever waited goes on in the next task step.
class InterruptedWaits {
public:
    static void Add(Waiter& waiter);
    static void WakeAll();
    /// Wakes those that were started before the given wait.
    static void WakeBefore(std::uint64_t started);

    /// Only what was interrupted before a step began belongs to it.
    static void BeginStep();
};

}  // namespace Detail
}  // namespace Engine
