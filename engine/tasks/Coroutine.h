#pragma once

#include "engine/objects/IntrusiveList.h"
#include "engine/objects/Object.h"
#include "engine/tasks/TaskState.h"

#include <concepts>
#include <exception>
#include <initializer_list>
#include <span>
#include <string_view>
#include <type_traits>

/// The parts of a running task that don't depend on its result type.
namespace Engine::Detail {

/// A task bound to an object: it pins the object, and its wait is interrupted when the object is gone.
class TaskOnObject {
public:
    void Attach(Object& object);
    void Detach();
    const Object* Target() const { return object; }

    static void CancelAll(TaskOnObject* first);

protected:
    ~TaskOnObject() { Detach(); }
    virtual void OnObjectGone() = 0;

private:
    Object* object = nullptr;
    TaskOnObject* previous = nullptr;
    TaskOnObject* next = nullptr;
};

class Coroutine : public IntrusiveListNode<Coroutine>, public TaskOnObject {
public:
    Coroutine();

    /// Waits until `state` ends. Interrupts the wait at once if the task's object is gone or the program is ending.
    void WaitFor(TaskState& state, Waiter& waiter);
    void ClearWait() { currentWaiter = nullptr; }
    void InterruptWait();
    bool IsUnwinding() const;

    /// Cancels all tasks and lets them unwind. If some still don't end, logs an error and abandons them.
    static void EndAll();

protected:
    ~Coroutine() = default;
    void StoreException();
    /// Unpins the task's object, then ends the task and wakes its waiters.
    void Finish(TaskState& state);

private:
    void OnObjectGone() override { InterruptWait(); }

    Waiter* currentWaiter = nullptr;
    TaskState::Outcome outcome = TaskState::Outcome::Done;
    std::exception_ptr error;
};

template <class T>
inline constexpr bool IsView = false;
template <class C, class Traits>
inline constexpr bool IsView<std::basic_string_view<C, Traits>> = true;
template <class T, std::size_t Extent>
inline constexpr bool IsView<std::span<T, Extent>> = true;
template <class T>
inline constexpr bool IsView<std::initializer_list<T>> = true;

template <class T>
inline constexpr bool IsObjectReference =
    std::is_lvalue_reference_v<T> && std::derived_from<std::remove_cvref_t<T>, Object>;

template <class T>
inline constexpr bool OutlivesCall = !std::is_reference_v<T> && !std::is_pointer_v<T> && !IsView<std::remove_cv_t<T>>;

template <class... Arguments>
struct ParametersOf {
    static constexpr bool AreSafe = true;
};
template <class First, class... Rest>
struct ParametersOf<First, Rest...> {
    static constexpr bool AreSafe = (IsObjectReference<First> || OutlivesCall<First>) && (OutlivesCall<Rest> && ...);
};

}  // namespace Engine::Detail
