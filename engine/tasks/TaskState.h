#pragma once

#include "engine/objects/Chain.h"

#include <cstdint>
#include <exception>
#include <optional>
#include <type_traits>
#include <utility>

/// What stands behind `Task`: the shared state of one operation, and who waits for it.
namespace Engine::Detail {

/// Somebody who waits for an operation's end.
class Waiter : public ChainLink<Waiter> {
public:
    /// The operation has ended, or the wait was interrupted.
    virtual void Wake() = 0;
    /// The wait is over before the operation: let go of it, so that nobody works on for a waiter that has left.
    virtual void LeaveOperation() {}

    /// Ends the wait without its operation. The waiter wakes in the next task step, whatever happens until then.
    void Interrupt();
    bool IsInterrupted() const { return interrupted; }
    /// Waits that fall due together go on in the order of this number.
    std::uint64_t Started() const { return started; }

protected:
    ~Waiter() = default;

private:
    friend class TaskState;

    std::uint64_t started = 0;
    bool interrupted = false;
};

std::uint64_t NextWaitNumber();

class TaskState {
public:
    enum class Outcome : std::uint8_t { Open, Done, Failed, Cancelled, ObjectGone };

    TaskState() = default;
    TaskState(const TaskState&) = delete;
    TaskState& operator=(const TaskState&) = delete;

    void AddReference() { ++references; }
    void Release() {
        if (--references == 0) Free();
    }
    /// Whether one holder is left besides the operation itself, who may then carry the result off.
    bool HasOneHolder() const { return references - ownReferences <= 1; }

    bool IsOpen() const { return outcome == Outcome::Open; }
    Outcome GetOutcome() const { return outcome; }

    void AddWaiter(Waiter& waiter);
    /// Ends the operation and wakes all waiters in the order in which they came, before it returns.
    void End(Outcome how, std::exception_ptr why = {});
    /// Throws what the operation ended with, unless it ended well.
    void Raise();
    /// What went wrong, if anything did; from now on it counts as taken.
    std::exception_ptr TakeError();
    /// Whoever waited only wanted to know that it is over: unless somebody awaits the failure yet, it is logged.
    void LeaveFailure();
    /// Whether anybody has awaited the failure.
    bool IsTaken() const { return taken; }

protected:
    virtual ~TaskState() = default;
    virtual void Free() noexcept { delete this; }

    int ownReferences = 0;

private:
    Chain<Waiter> waiters;
    std::exception_ptr error;
    int references = 0;
    Outcome outcome = Outcome::Open;
    bool taken = false;
};

/// Keeps a state alive.
template <class State>
class StateRef {
public:
    StateRef() = default;
    StateRef(State* state) : state(state) {
        if (state) state->AddReference();
    }
    StateRef(const StateRef& other) : StateRef(other.state) {}
    StateRef(StateRef&& other) noexcept : state(std::exchange(other.state, nullptr)) {}
    template <class Other>
        requires std::is_convertible_v<Other*, State*>
    StateRef(const StateRef<Other>& other) : StateRef(other.Get()) {}
    ~StateRef() {
        if (state) state->Release();
    }
    StateRef& operator=(StateRef other) noexcept {
        std::swap(state, other.state);
        return *this;
    }

    State* Get() const { return state; }
    State* operator->() const { return state; }
    State& operator*() const { return *state; }
    explicit operator bool() const { return state != nullptr; }

private:
    State* state = nullptr;
};

template <class T>
class ResultState : public TaskState {
public:
    std::optional<T> result;
};

template <>
class ResultState<void> : public TaskState {};

}  // namespace Engine::Detail
