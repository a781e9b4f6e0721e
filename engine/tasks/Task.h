#pragma once

#include "engine/tasks/TaskState.h"

#include <concepts>
#include <type_traits>
#include <utility>

namespace Engine {

class CancellationToken;

namespace Detail {
struct EndAwaitable {
    StateRef<TaskState> state;
};
}  // namespace Detail

/// A running or ended operation, whatever its result type.
class AnyTask {
public:
    bool IsEnded() const { return !state || !state->IsOpen(); }
    bool FailedOrCancelled() const { return state && state->GetOutcome() != State::Outcome::Done && !state->IsOpen(); }

    /// Lets the operation run without anything awaiting it. A failure is logged, a cancellation isn't.
    void Forget() const {}

    /// For `co_await task.Ended()`: waits for the end, whatever the outcome, and throws neither failure nor
    /// cancellation. A failure that nothing else awaits is logged.
    Detail::EndAwaitable Ended() const;

    Detail::TaskState* GetState() const { return state.Get(); }

protected:
    using State = Detail::TaskState;
    AnyTask() = default;
    explicit AnyTask(State* state) : state(state) {}

    Detail::StateRef<State> state;
};

/// An operation on the main thread, usually a function with `co_await` in it.
///
/// It starts at once and runs inside the call up to its first real wait. Awaiting an ended task continues without a
/// frame's delay, and a task that ends resumes its waiters at once. Parameters are taken by value (no views, no raw
/// pointers). A member function's task keeps its object's memory; when the object is gone, the task unwinds.
template <class T = void>
class [[nodiscard]] Task : public AnyTask {
public:
    using State = Detail::ResultState<T>;

    /// Creates a task that has already ended, for functions that have nothing to wait for.
    Task()
        requires std::is_void_v<T>
    = default;
    explicit Task(State* state) : AnyTask(state) {}
    template <class U = T>
        requires(!std::is_void_v<U> && std::convertible_to<U, T>)
    static Task FromResult(U result) {
        auto* ended = new State;
        Task task(ended);
        ended->result.emplace(std::move(result));
        ended->End(State::Outcome::Done);
        return task;
    }

    /// Returns a task that also ends when the token is cancelled, with `Cancelled`. The operation itself runs on.
    Task With(const CancellationToken& token) const;

    State* GetState() const { return static_cast<State*>(state.Get()); }
    Detail::StateRef<Detail::TaskState> MoveState() && { return std::move(state); }
};

inline Detail::EndAwaitable AnyTask::Ended() const { return {state}; }

}  // namespace Engine

#include "engine/tasks/Promise.h"  // defines the promise type of functions that return a task
