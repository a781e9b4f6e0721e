#include "engine/tasks/TaskState.h"

#include "engine/frame/Log.h"
#include "engine/tasks/Cancelled.h"
#include "engine/tasks/TaskSteps.h"

#include <functional>
#include <utility>
#include <vector>

namespace Engine {
namespace {

std::uint64_t lastWaitNumber = 0;
std::vector<Detail::StateRef<Detail::TaskState>> unawaitedFailures;
std::function<void(std::exception_ptr)> failureHandler;

}  // namespace

namespace Detail {

std::uint64_t NextWaitNumber() { return ++lastWaitNumber; }

void Waiter::Interrupt() {
    if (interrupted) return;
    interrupted = true;
    Unlink();
    LeaveOperation();
    InterruptedWaits::Add(*this);
}

void TaskState::AddWaiter(Waiter& waiter) {
    waiter.started = NextWaitNumber();
    waiters.PushBack(waiter);
}

void TaskState::End(Outcome how, std::exception_ptr why) {
    if (!IsOpen()) return;
    const StateRef<TaskState> alive(this);
    ++ownReferences;
    outcome = how;
    error = std::move(why);
    if (how == Outcome::Failed && waiters.IsEmpty()) unawaitedFailures.emplace_back(this);
    while (auto* waiter = waiters.PopFront()) waiter->Wake();
    --ownReferences;
}

void TaskState::Raise() {
    if (outcome == Outcome::Cancelled) throw Cancelled();
    if (!error) return;
    taken = true;
    std::rethrow_exception(error);
}

std::exception_ptr TaskState::TakeError() {
    taken = true;
    return error;
}

void TaskState::ReportUnlessAwaited() {
    if (outcome == Outcome::Failed && !taken) unawaitedFailures.emplace_back(this);
}

}  // namespace Detail

void SetFailureHandler(std::function<void(std::exception_ptr)> handler) { failureHandler = std::move(handler); }

void ReportUnawaitedFailures() {
    for (std::size_t i = 0; i < unawaitedFailures.size(); ++i) {  // a handler may start tasks that fail
        const auto state = unawaitedFailures[i];
        if (state->IsTaken()) continue;
        if (failureHandler) {
            failureHandler(state->TakeError());
        } else {
            Log::Exception(state->TakeError());
        }
    }
    unawaitedFailures.clear();
}

}  // namespace Engine
