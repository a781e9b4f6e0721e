#pragma once

#include "engine/tasks/TaskState.h"

#include <concepts>
#include <type_traits>
#include <utility>

namespace Engine {

class CancellationToken;

namespace Detail {
struct EndOf {
    StateRef<TaskState> state;
};
}  // namespace Detail

/// Any running or ended operation, its result aside.
class AnyTask {
public:
    bool IsEnded() const { return !state || !state->IsOpen(); }
    bool HasFailed() const { return state && state->GetOutcome() != State::Outcome::Done && !state->IsOpen(); }

    /// Lets the operation run by itself. What it throws goes to the error log, a cancellation to nowhere.
    void Forget() const {}

    /// For `co_await task.Ended()`: waits for the end, however that comes, and throws nothing of it.
    Detail::EndOf Ended() const;

    Detail::TaskState* GetState() const { return state.Get(); }

protected:
    using State = Detail::TaskState;
    AnyTask() = default;
    explicit AnyTask(State* state) : state(state) {}

    Detail::StateRef<State> state;
};

/// An operation on the main thread: a function with `co_await` in it.
///
/// It starts at once and runs inside the call up to its first real wait; awaiting something finished goes on without a
/// frame's delay, and whoever awaits it goes on inside its end. Parameters are taken by value (no views, no raw
/// pointers). A member function's task keeps its object's memory; when the object goes, the task unwinds.
template <class T = void>
class [[nodiscard]] Task : public AnyTask {
public:
    using State = Detail::ResultState<T>;

    /// An operation that has long ended; for functions that have nothing to wait for.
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

    /// The same wait, ended by the token (with `Cancelled`); the operation itself runs on.
    Task With(const CancellationToken& token) const;

    State* GetState() const { return static_cast<State*>(state.Get()); }
    Detail::StateRef<Detail::TaskState> MoveState() && { return std::move(state); }
};

inline Detail::EndOf AnyTask::Ended() const { return {state}; }

}  // namespace Engine

#include "engine/tasks/Promise.h"  // what the compiler makes a function of that returns a task
