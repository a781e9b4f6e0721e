#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Signal.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "engine/tasks/TaskSteps.h"

#include <cstddef>
#include <exception>
#include <functional>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

namespace Engine {

/// Waits for the beginning of the next frame, right after its input.
Task<> NextFrame(CancellationToken token = {});
/// Waits until the frame reaches this step, later in this frame or in the next one.
Task<> NextStep(TaskStep step, CancellationToken token = {});

/// Waits in game time, which follows the time scale. Never ends in the same frame, not even for 0.
Task<> Delay(double milliseconds, CancellationToken token = {});
/// Waits in real time, whatever the time scale.
Task<> RealDelay(double milliseconds, CancellationToken token = {});

/// Waits until the condition holds. Tests it at once, then once a frame.
Task<> Until(std::function<bool()> condition, CancellationToken token = {});

/// Controls a task by hand: `Set`, `Fail` or `Cancel` ends it, once. Copies control the same task.
template <class T = void>
class Completion {
public:
    Completion() : state(new Detail::ResultState<T>) {}

    Task<T> GetTask() const { return Task<T>(state.Get()); }
    bool IsEnded() const { return !state->IsOpen(); }

    /// Ends the task and resumes its waiters before returning. Returns false if it had already ended.
    bool Set() const
        requires std::is_void_v<T>
    {
        return End(Detail::TaskState::Outcome::Done);
    }
    template <class U = T>
        requires(!std::is_void_v<U> && std::convertible_to<U, T>)
    bool Set(U result) const {
        if (!state->IsOpen()) return false;
        state->result.emplace(std::move(result));
        return End(Detail::TaskState::Outcome::Done);
    }
    bool Fail(std::exception_ptr error) const { return End(Detail::TaskState::Outcome::Failed, std::move(error)); }
    bool Cancel() const { return End(Detail::TaskState::Outcome::Cancelled); }

private:
    bool End(Detail::TaskState::Outcome outcome, std::exception_ptr error = {}) const {
        if (!state->IsOpen()) return false;
        const auto keepAlive = state;
        keepAlive->End(outcome, std::move(error));
        return true;
    }

    Detail::StateRef<Detail::ResultState<T>> state;
};

/// Waits for the signal's next call and returns its arguments.
template <class... Arguments>
Task<std::tuple<std::decay_t<Arguments>...>> Next(const Signal<Arguments...>& signal, CancellationToken token = {});

/// Waits for all tasks, then throws the first failure in the order of the arguments. Further failures are logged.
Task<> WhenAll(std::vector<AnyTask> tasks);
template <class... Tasks>
    requires(std::convertible_to<Tasks, AnyTask> && ...)
Task<> WhenAll(Tasks... tasks) {
    return WhenAll(std::vector<AnyTask>{std::move(tasks)...});
}

/// Waits until one of the tasks ends, whatever its outcome, and returns its index. The others run on.
Task<std::size_t> WhenAny(std::vector<AnyTask> tasks);
template <class... Tasks>
    requires(std::convertible_to<Tasks, AnyTask> && ...)
Task<std::size_t> WhenAny(Tasks... tasks) {
    return WhenAny(std::vector<AnyTask>{std::move(tasks)...});
}

/// Waits for the task, but at most for this much game time. Returns whether it has ended; if not, it runs on.
Task<bool> EndsWithin(double milliseconds, AnyTask task);

/// Waits for the task and throws only if it failed. Being cancelled or losing its object counts as a normal end.
Task<> IgnoreCancellation(AnyTask task);

namespace Detail {

/// Sits between an operation and one of its waiters, so that a token can end the wait but not the operation.
template <class T>
class TokenWait final : public ResultState<T>, public Waiter, public CancellableWait {
public:
    explicit TokenWait(StateRef<ResultState<T>> inner) : inner(std::move(inner)) {}

    void Begin(const CancellationToken& token) {
        token.Add(*this);
        inner->AddWaiter(*this);
    }

    void Wake() override {
        const StateRef<TokenWait> keepAlive(this);
        selfReference = {};
        IntrusiveListNode<CancellableWait>::Unlink();
        if (this->IsInterrupted()) return this->End(TaskState::Outcome::Cancelled);
        const auto operation = std::exchange(inner, {});
        if constexpr (!std::is_void_v<T>) {
            if (operation->result) this->result = MoveOrCopyResult(*operation);
        }
        this->End(operation->GetOutcome(), operation->TakeError());
    }
    void ReleaseOperation() override { inner = {}; }
    void OnCancelled() override {
        selfReference = StateRef<TokenWait>(this);
        Interrupt();
    }

private:
    static auto MoveOrCopyResult(ResultState<T>& operation) {
        if constexpr (std::copy_constructible<T>) {
            if (!operation.HasOneHolder()) return operation.result;
        }
        return std::move(operation.result);
    }

    StateRef<ResultState<T>> inner;
    StateRef<TokenWait> selfReference;  // keeps this alive from `OnCancelled` to `Wake`; otherwise its waiters do
};

/// Listens to a signal for as long as something waits for its next call.
template <class... Arguments>
class SignalWait final : public ResultState<std::tuple<std::decay_t<Arguments>...>> {
public:
    explicit SignalWait(Signal<Arguments...>& signal)
        : subscription(signal.Subscribe(listener, [this](Arguments... arguments) {
              listener.Reset();
              this->result.emplace(arguments...);
              this->End(TaskState::Outcome::Done);
          })) {}
    ~SignalWait() override { subscription.Dispose(); }

private:
    Own<Object> listener = Make<Object>();  // once it is gone, a call in progress skips the handler
    Subscription subscription;
};

}  // namespace Detail

template <class... Arguments>
Task<std::tuple<std::decay_t<Arguments>...>> Next(const Signal<Arguments...>& signal, CancellationToken token) {
    auto* wait = new Detail::SignalWait<Arguments...>(const_cast<Signal<Arguments...>&>(signal));
    return Task<std::tuple<std::decay_t<Arguments>...>>(wait).With(token);
}

template <class T>
Task<T> Task<T>::With(const CancellationToken& token) const {
    if (IsEnded() || !token.CanBeCancelled()) return *this;
    if (token.IsCancelled()) {
        const Completion<T> cancelled;
        cancelled.Cancel();
        return cancelled.GetTask();
    }
    const Detail::StateRef<Detail::TokenWait<T>> wait(new Detail::TokenWait<T>(GetState()));
    wait->Begin(token);
    return Task(wait.Get());
}

}  // namespace Engine
