#include "engine/tasks/Coroutine.h"

#include "engine/frame/Log.h"
#include "engine/objects/Ref.h"
#include "engine/tasks/Cancelled.h"
#include "engine/tasks/TaskSteps.h"
#include "engine/values/TypeName.h"

#include <typeinfo>
#include <utility>

namespace Engine::Detail {
namespace {

IntrusiveList<Coroutine> liveCoroutines;
bool isEndingAll = false;

}  // namespace

void TaskOnObject::Attach(Object& target) {
    object = &target;
    ++target.pins;
    next = target.tasks;
    if (next) next->previous = this;
    target.tasks = this;
}

void TaskOnObject::Detach() {
    if (!object) return;
    (previous ? previous->next : object->tasks) = next;
    if (next) next->previous = previous;
    --object->pins;
    object = nullptr;
}

void TaskOnObject::CancelAll(TaskOnObject* first) {
    for (auto* task = first; task; task = task->next) task->OnObjectGone();
}

Coroutine::Coroutine() { liveCoroutines.PushBack(*this); }

bool Coroutine::IsUnwinding() const { return isEndingAll || (Target() && !Target()->Exists()); }

void Coroutine::WaitFor(TaskState& state, Waiter& waiter) {
    currentWaiter = &waiter;
    state.AddWaiter(waiter);
    if (IsUnwinding()) waiter.Interrupt();
}

void Coroutine::InterruptWait() {
    if (currentWaiter) currentWaiter->Interrupt();
}

void Coroutine::StoreException() {
    try {
        throw;
    } catch (const Cancelled&) {
        outcome = TaskState::Outcome::Cancelled;
        // `Cancelled` would also end the tasks that await this one, without a trace. They get an error instead.
        if (!isEndingAll && Target() && !Target()->Exists()) {
            outcome = TaskState::Outcome::ObjectGone;
            const auto& object = *Target();
            error = std::make_exception_ptr(GoneError(FullTypeName(typeid(object))));
        }
    } catch (...) {
        outcome = TaskState::Outcome::Failed;
        error = std::current_exception();
    }
}

void Coroutine::Finish(TaskState& state) {
    IntrusiveListNode<Coroutine>::Unlink();
    Detach();
    state.End(outcome, std::move(error));
}

void Coroutine::EndAll() {
    constexpr int MaxRounds = 100;  // a task may wait again while it cleans up
    isEndingAll = true;
    for (int round = 0; round < MaxRounds && !liveCoroutines.IsEmpty(); ++round) {
        liveCoroutines.ForEach([](Coroutine& task) { task.InterruptWait(); });
        InterruptedWaits::WakeAll();
    }
    if (!liveCoroutines.IsEmpty()) Log::Error("Some tasks did not end with the program");
    while (liveCoroutines.PopFront()) {
    }
    isEndingAll = false;
}

}  // namespace Engine::Detail
