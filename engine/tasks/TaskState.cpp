/*
 * Ends operations, wakes what waits for them and keeps the failures that found no waiter. `End`
 * runs the waiters inside the call, while an interrupted waiter leaves the operation's list and is
 * woken from a task step instead. Failures stay listed until `ReportUnawaitedFailures`, so a later
 * await can still claim them.
 */
#include "engine/tasks/TaskState.h"

#include "engine/frame/Log.h"
#include "engine/tasks/Cancelled.h"
#include "engine/tasks/TaskSteps.h"

#include <functional>
#include <utility>
#include <vector>

namespace Engine {
namespace {

std::uint64_t lastSequenceNumber = 0;
std::vector<Detail::StateRef<Detail::TaskState>> unawaitedFailures;
std::function<void(std::exception_ptr)> failureHandler;

}  // namespace

namespace Detail {

std::uint64_t NextSequenceNumber() { return ++lastSequenceNumber; }

void Waiter::Interrupt() {
    if (interrupted) return;
    interrupted = true;
    // Unlinking comes first, as releasing the operation may free the state that holds the list.
    Unlink();
    ReleaseOperation();
    InterruptedWaits::Add(*this);
}

void TaskState::AddWaiter(Waiter& waiter) {
    waiter.sequenceNumber = NextSequenceNumber();
    waiters.PushBack(waiter);
}

void TaskState::End(Outcome newOutcome, std::exception_ptr newError) {
    if (!IsOpen()) return;
    const StateRef<TaskState> keepAlive(this);
    // Counts `keepAlive` as the operation's own reference, so that `HasOneHolder` still holds for
    // a sole waiter, which may then move the result out.
    ++ownReferences;
    outcome = newOutcome;
    error = std::move(newError);
    if (newOutcome == Outcome::Failed && waiters.IsEmpty()) unawaitedFailures.emplace_back(this);
    while (auto* waiter = waiters.PopFront()) waiter->Wake();
    --ownReferences;
}

void TaskState::ThrowIfFailedOrCancelled() {
    if (outcome == Outcome::Cancelled) throw Cancelled();
    if (!error) return;
    isErrorTaken = true;
    std::rethrow_exception(error);
}

std::exception_ptr TaskState::TakeError() {
    isErrorTaken = true;
    return error;
}

void TaskState::ReportUnlessAwaited() {
    if (outcome == Outcome::Failed && !isErrorTaken) unawaitedFailures.emplace_back(this);
}

}  // namespace Detail

void SetFailureHandler(std::function<void(std::exception_ptr)> handler) { failureHandler = std::move(handler); }

void ReportUnawaitedFailures() {
    for (std::size_t i = 0; i < unawaitedFailures.size(); ++i) {  // a handler may start tasks that fail
        // A copy, because the handler may grow the vector and move its elements. A state listed
        // twice is reported once, since `TakeError` marks it.
        const auto state = unawaitedFailures[i];
        if (state->IsErrorTaken()) continue;
        if (failureHandler) {
            failureHandler(state->TakeError());
        } else {
            Log::Exception(state->TakeError());
        }
    }
    unawaitedFailures.clear();
}

}  // namespace Engine
