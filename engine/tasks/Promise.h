#pragma once

#include "engine/tasks/Cancelled.h"
#include "engine/tasks/Coroutine.h"
#include "engine/tasks/Task.h"
#include "engine/tasks/TaskState.h"

#include <concepts>
#include <coroutine>
#include <type_traits>
#include <utility>

/// The internals of tasks: how a coroutine starts, suspends, resumes and ends. To write a task, `Task.h` is enough.
namespace Engine {

namespace Detail {

/// An awaiter that resumes its coroutine when an operation ends, whatever the outcome.
class EndAwaiter : public Waiter {
public:
    explicit EndAwaiter(StateRef<TaskState> state) : state(std::move(state)) {}

    bool await_ready() const { return !state || !state->IsOpen(); }

    template <std::derived_from<Coroutine> Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
        continuation = handle;
        coroutine = &handle.promise();
        coroutine->WaitFor(*state, *this);
    }

    void await_resume() const {
        if (IsInterrupted()) throw Cancelled();
        if (state) state->ReportUnlessAwaited();
    }

    void Wake() final {
        coroutine->ClearWait();
        continuation.resume();
    }
    void ReleaseOperation() final { state = {}; }

protected:
    StateRef<TaskState> state;

private:
    std::coroutine_handle<> continuation;
    Coroutine* coroutine = nullptr;
};

template <class T>
class TaskAwaiter final : public EndAwaiter {
public:
    using EndAwaiter::EndAwaiter;

    T await_resume() {
        if (IsInterrupted()) throw Cancelled();
        if (state) state->ThrowIfFailedOrCancelled();
        if constexpr (!std::is_void_v<T>) {
            auto& result = *static_cast<ResultState<T>*>(state.Get())->result;
            if constexpr (std::copy_constructible<T>) {
                if (!state->HasOneHolder()) return result;
            }
            return std::move(result);
        }
    }
};

template <class T>
class Promise;

template <class T>
class PromiseResult : public ResultState<T>, public Coroutine {
public:
    template <class U = T>
    void return_value(U&& value) {
        this->result.emplace(std::forward<U>(value));
    }
};

template <>
class PromiseResult<void> : public ResultState<void>, public Coroutine {
public:
    void return_void() {}
};

template <class T>
class Promise final : public PromiseResult<T> {
public:
    Promise() = default;
    // For a member function, `first` is its object.
    template <class First, class... Rest>
    Promise(First& first, Rest&...) {
        if constexpr (std::derived_from<std::remove_cvref_t<First>, Object>) {
            this->Attach(const_cast<std::remove_cvref_t<First>&>(first));
        }
    }

    Task<T> get_return_object() {
        this->AddReference();  // held by the coroutine itself until it ends
        this->ownReferences = 1;
        return Task<T>(this);
    }
    std::suspend_never initial_suspend() const { return {}; }
    void unhandled_exception() { this->StoreException(); }

    struct FinalAwaiter {
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<Promise> handle) const noexcept {
            auto& promise = handle.promise();
            promise.Finish(promise);
            promise.ownReferences = 0;
            promise.Release();
        }
        void await_resume() const noexcept {}
    };
    FinalAwaiter final_suspend() const noexcept { return {}; }

    template <class U>
    TaskAwaiter<U> await_transform(Task<U>&& task) {
        return TaskAwaiter<U>(std::move(task).MoveState());
    }
    template <class U>
    TaskAwaiter<U> await_transform(const Task<U>& task) {
        return TaskAwaiter<U>(task.GetState());
    }
    EndAwaiter await_transform(EndAwaitable end) { return EndAwaiter(std::move(end.state)); }

private:
    void Free() noexcept override { std::coroutine_handle<Promise>::from_promise(*this).destroy(); }
};

}  // namespace Detail

}  // namespace Engine

template <class T, class... Arguments>
struct std::coroutine_traits<Engine::Task<T>, Arguments...> {
    static_assert(
        Engine::Detail::ParametersOf<Arguments...>::AreSafe,
        "A task outlives the call that starts it: take parameters by value, no views, no raw pointers; "
        "member tasks live in Objects only, and lambdas can't be tasks");
    using promise_type = Engine::Detail::Promise<T>;
};
