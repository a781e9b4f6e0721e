#pragma once

#include "engine/objects/IntrusiveList.h"

#include <cstdint>
#include <exception>
#include <optional>
#include <type_traits>
#include <utility>

/// The shared state behind a `Task`: the outcome of one operation, and its waiters.
namespace Engine::Detail {

/// Something that waits for an operation to end, such as a suspended coroutine.
class Waiter : public IntrusiveListNode<Waiter> {
public:
    /// Called when the operation has ended or the wait was interrupted.
    virtual void Wake() = 0;
    /// Called when the wait is interrupted. Release the operation here, so that it can stop if nothing else waits for
    /// it.
    virtual void ReleaseOperation() {}

    /// Ends the wait before its operation does. The waiter wakes in the next task step, even if the operation ends
    /// first.
    void Interrupt();
    bool IsInterrupted() const { return interrupted; }
    /// The wait's sequence number. Waits that end in the same step resume in this order.
    std::uint64_t SequenceNumber() const { return sequenceNumber; }

protected:
    ~Waiter() = default;

private:
    friend class TaskState;

    std::uint64_t sequenceNumber = 0;
    bool interrupted = false;
};

std::uint64_t NextSequenceNumber();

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
    /// Whether at most one reference is left besides the operation's own. Its holder may then move the result out.
    bool HasOneHolder() const { return references - ownReferences <= 1; }

    bool IsOpen() const { return outcome == Outcome::Open; }
    Outcome GetOutcome() const { return outcome; }

    void AddWaiter(Waiter& waiter);
    /// Ends the operation and, before returning, wakes all waiters in the order in which they were added.
    void End(Outcome newOutcome, std::exception_ptr newError = {});
    /// Throws the operation's failure or cancellation, if there was one.
    void ThrowIfFailedOrCancelled();
    /// Returns the failure, or null if there was none, and marks it as taken.
    std::exception_ptr TakeError();
    /// Called by a waiter that ignores the failure: it is logged, unless something else awaits it by the end of the
    /// frame.
    void ReportUnlessAwaited();
    /// Whether something has awaited the failure, so that it needn't be logged.
    bool IsErrorTaken() const { return isErrorTaken; }

protected:
    virtual ~TaskState() = default;
    virtual void Free() noexcept { delete this; }

    int ownReferences = 0;

private:
    IntrusiveList<Waiter> waiters;
    std::exception_ptr error;
    int references = 0;
    Outcome outcome = Outcome::Open;
    bool isErrorTaken = false;
};

/// A reference-counted pointer to a task's state.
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
