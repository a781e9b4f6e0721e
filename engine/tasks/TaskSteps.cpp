/*
 * Resumes waiting tasks from four queues, one for each task step. `RunTaskStep` merges the step's
 * queue with the interrupted waiters by sequence number, which both draw from the same counter.
 * What is queued or interrupted while a step runs goes to a separate list and is left for a later
 * run.
 */
#include "engine/tasks/TaskSteps.h"

#include "engine/frame/Time.h"
#include "engine/tasks/Coroutine.h"

#include <algorithm>
#include <array>
#include <limits>
#include <utility>
#include <vector>

namespace Engine {
namespace {

using WaitQueue = std::vector<Detail::StateRef<Detail::StepWait>>;

std::array<WaitQueue, 4> queues;
WaitQueue currentQueue;

std::vector<Detail::Waiter*> interrupted;
std::vector<Detail::Waiter*> interruptedThisStep;
std::size_t nextInterrupted = 0;

}  // namespace

namespace Detail {

StepWait::StepWait() : sequenceNumber(NextSequenceNumber()), frame(Time::Frame()) {}

bool StepWait::IsOfEarlierFrame() const { return frame != Time::Frame(); }

void AddStepWait(TaskStep step, StateRef<StepWait> wait) {
    queues[static_cast<std::size_t>(step)].push_back(std::move(wait));
}

void InterruptedWaits::Add(Waiter& waiter) { interrupted.push_back(&waiter); }

void InterruptedWaits::BeginStep() {
    // A step has to wake its whole list before the next one begins, since leftovers are dropped
    // here.
    interruptedThisStep.clear();
    nextInterrupted = 0;
    std::swap(interruptedThisStep, interrupted);
    std::ranges::sort(interruptedThisStep, {}, &Waiter::SequenceNumber);
}

void InterruptedWaits::WakeBefore(std::uint64_t sequenceNumber) {
    while (nextInterrupted < interruptedThisStep.size() &&
           interruptedThisStep[nextInterrupted]->SequenceNumber() < sequenceNumber) {
        // The index moves on before the call, so that a nested call can't wake the same waiter
        // twice.
        interruptedThisStep[nextInterrupted++]->Wake();
    }
}

void InterruptedWaits::WakeAll() {
    BeginStep();
    WakeBefore(std::numeric_limits<std::uint64_t>::max());
}

}  // namespace Detail

void RunTaskStep(TaskStep step) {
    auto& queue = queues[static_cast<std::size_t>(step)];
    Detail::InterruptedWaits::BeginStep();
    // Resumed tasks may call `AddStepWait` for this step. Walking a swapped-out queue keeps that
    // from moving the elements that `wait` refers to.
    std::swap(currentQueue, queue);
    std::size_t kept = 0;
    for (std::size_t i = 0; i < currentQueue.size(); ++i) {
        auto& wait = currentQueue[i];
        Detail::InterruptedWaits::WakeBefore(wait->SequenceNumber());
        // The one holder is the queue itself. Testing this before `IsDue` keeps an abandoned
        // condition from being called.
        if (wait->HasOneHolder()) {  // nothing waits for it any more
            wait = {};
        } else if (wait->IsDue()) {
            std::exchange(wait, {})->End(Detail::TaskState::Outcome::Done);
        } else if (wait->IsOpen()) {
            // If only B of the waits A, B and C is still open, it moves to slot 0 and `kept`
            // becomes 1, so the resize drops the rest.
            std::swap(currentQueue[kept++], wait);
        }
    }
    Detail::InterruptedWaits::WakeBefore(std::numeric_limits<std::uint64_t>::max());
    currentQueue.resize(kept);
    std::ranges::move(
        queue, std::back_inserter(currentQueue));  // waits started during this step go after the older ones
    queue.clear();
    std::swap(currentQueue, queue);
}

void EndAllTasks() {
    Detail::Coroutine::EndAll();
    for (auto& queue : queues) queue.clear();
    // Comes last, to include failures recorded while the tasks end.
    ReportUnawaitedFailures();
}

}  // namespace Engine
