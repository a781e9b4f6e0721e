#pragma once

#include "engine/tasks/TaskState.h"

#include <cstdint>
#include <exception>
#include <functional>

/// The player loop's side of tasks: what it calls to resume the ones that wait.
namespace Engine {

/// The points of a frame at which waits end, in this order.
enum class TaskStep { NextFrame, Update, LateUpdate, EndOfFrame };

/// Ends the waits that are due in this step, in the order in which they were started.
void RunTaskStep(TaskStep step);

/// Passes failures that nothing has awaited to the failure handler, or logs them if there is none.
void ReportUnawaitedFailures();
void SetFailureHandler(std::function<void(std::exception_ptr)> handler);

/// Cancels all tasks and discards all waits. Called when the program quits.
void EndAllTasks();

namespace Detail {

/// A wait that ends in one of the frame's task steps.
class StepWait : public ResultState<void> {
public:
    StepWait();

    virtual bool IsDue() { return true; }
    bool IsOfEarlierFrame() const;

    std::uint64_t SequenceNumber() const { return sequenceNumber; }

private:
    std::uint64_t sequenceNumber;
    int frame;
};

void AddStepWait(TaskStep step, StateRef<StepWait> wait);

/// The interrupted waits. Their tasks resume in the next task step.
class InterruptedWaits {
public:
    static void Add(Waiter& waiter);
    static void WakeAll();
    /// Wakes those with a lower sequence number.
    static void WakeBefore(std::uint64_t sequenceNumber);

    /// Begins a step with the waits interrupted so far. Later ones are left for the next step.
    static void BeginStep();
};

}  // namespace Detail
}  // namespace Engine
