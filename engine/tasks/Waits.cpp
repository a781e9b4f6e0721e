/*
 * Builds the waits that tasks await, in two kinds. Frame, time and condition waits are `StepWait`
 * objects in a step's queue, which `RunTaskStep` ends once `IsDue` returns true. The others are
 * `CombinedTask` objects, which listen to their member tasks and let a callback decide when the
 * result is known. Dropping the returned task stops either kind: the queue discards the wait at
 * its next run, and a combined task unlinks from its members.
 */
#include "engine/tasks/Waits.h"

#include "engine/frame/Time.h"

namespace Engine {
namespace {

using Detail::StepWait;
using Outcome = Detail::TaskState::Outcome;

class NextFrameWait final : public StepWait {
public:
    // Without the frame test, a wait started before this step runs would end in the same frame.
    bool IsDue() override { return IsOfEarlierFrame(); }
};

class DelayWait final : public StepWait {
public:
    // A delay of 250 started at 1000 ms ends in the first `Update` step of a later frame at which
    // the clock reads 1250 ms or more.
    DelayWait(double milliseconds, Time::Duration (*clock)())
        : clock(clock), end(clock() + Time::FromMilliseconds(milliseconds)) {}

    bool IsDue() override { return IsOfEarlierFrame() && clock() >= end; }

private:
    Time::Duration (*clock)();
    Time::Duration end;
};

class ConditionWait final : public StepWait {
public:
    explicit ConditionWait(std::function<bool()> condition) : condition(std::move(condition)) {}

    bool IsDue() override {
        if (!IsOfEarlierFrame()) return false;
        try {
            return condition();
        } catch (...) {
            // Ends the wait here, so that the exception reaches the waiting task and not the step
            // loop. `RunTaskStep` then finds the wait closed and drops it.
            End(Outcome::Failed, std::current_exception());
            return false;
        }
    }

private:
    std::function<bool()> condition;
};

template <class Wait, class... Arguments>
Task<> StartWait(TaskStep step, const CancellationToken& token, Arguments&&... arguments) {
    const Detail::StateRef<StepWait> wait(new Wait(std::forward<Arguments>(arguments)...));
    Detail::AddStepWait(step, wait);
    // If the token is already cancelled, `With` returns another task, and the queue is left as the
    // wait's only holder and discards it.
    return Task<>(wait.Get()).With(token);
}

/// Waits for several tasks and combines them into one result. When nothing waits for that result any more, it releases
/// the tasks: a condition that uses a gone object, for example, must not be tested again.
template <class Result>
class CombinedTask final : public Detail::ResultState<Result> {
public:
    /// Called for each task that has ended. Finishes the combined task once the result is known.
    using OnTaskEnded = std::function<void(CombinedTask&, std::size_t index)>;

    static Task<Result> Begin(std::vector<AnyTask> tasks, OnTaskEnded onTaskEnded) {
        const Detail::StateRef<CombinedTask> combined(new CombinedTask(std::move(tasks), std::move(onTaskEnded)));
        // An ended task calls back at once and may finish the combined task, which empties
        // `tasks`. The `IsOpen` test then stops the loop before it indexes them.
        for (std::size_t i = 0; i < combined->members.size() && combined->IsOpen(); ++i) combined->WaitFor(i);
        return Task<Result>(combined.Get());
    }

    const std::vector<AnyTask>& Tasks() const { return tasks; }

    void Finish() {
        ReleaseTasks();
        this->End(Outcome::Done);
    }
    /// Ends with the outcome of `task`.
    void FinishLike(AnyTask task) {
        // `task` is a copy because this call empties the vector it came from. The failure may be
        // listed as unawaited here, but `TakeError` then marks it as taken, so it isn't logged.
        ReleaseTasks();
        this->End(task.GetState()->GetOutcome(), task.GetState()->TakeError());
    }

private:
    struct Member final : Detail::Waiter {
        CombinedTask* combined = nullptr;
        std::size_t index = 0;

        void Wake() override {
            // The callback may finish the combined task, whose waiters may drop the last reference
            // to it, and with it this member and the running callback.
            const Detail::StateRef<CombinedTask> keepAlive(combined);
            combined->onTaskEnded(*combined, index);
        }
    };

    // `tasks` is declared before `members`, so it is filled when its size is read; the parameter
    // has been moved from by then.
    CombinedTask(std::vector<AnyTask> tasks, OnTaskEnded onTaskEnded)
        : tasks(std::move(tasks)), members(this->tasks.size()), onTaskEnded(std::move(onTaskEnded)) {}
    ~CombinedTask() override { ReleaseTasks(); }

    void WaitFor(std::size_t index) {
        if (tasks[index].IsEnded()) return onTaskEnded(*this, index);
        members[index].combined = this;
        members[index].index = index;
        tasks[index].GetState()->AddWaiter(members[index]);
    }

    void ReleaseTasks() {
        for (auto& member : members) member.Unlink();
        // A failed task that had a waiter wasn't listed by `End`, so its failure is handed on
        // here. Emptying `tasks` first makes a second call, such as the destructor's, harmless.
        for (const auto& task : std::exchange(tasks, {})) {
            if (task.GetState()) task.GetState()->ReportUnlessAwaited();
        }
    }

    std::vector<AnyTask> tasks;
    // Never resized after construction, as the tasks' waiter lists link to these elements.
    std::vector<Member> members;
    OnTaskEnded onTaskEnded;
};

}  // namespace

Task<> NextFrame(CancellationToken token) { return StartWait<NextFrameWait>(TaskStep::NextFrame, token); }

// The plain `StepWait` is always due, so it ends at the step's next run. Started during that same
// step, it waits for the next frame's.
Task<> NextStep(TaskStep step, CancellationToken token) { return StartWait<StepWait>(step, token); }

Task<> Delay(double milliseconds, CancellationToken token) {
    return StartWait<DelayWait>(TaskStep::Update, token, milliseconds, &Time::Now);
}

Task<> RealDelay(double milliseconds, CancellationToken token) {
    return StartWait<DelayWait>(TaskStep::Update, token, milliseconds, &Time::UnscaledNow);
}

Task<> Until(std::function<bool()> condition, CancellationToken token) {
    // This first test runs in the caller, so an exception from it is thrown directly and not
    // through a task.
    if (condition()) return {};
    return StartWait<ConditionWait>(TaskStep::Update, token, std::move(condition));
}

Task<> WhenAll(std::vector<AnyTask> tasks) {
    if (tasks.empty()) return {};
    return CombinedTask<void>::Begin(std::move(tasks), [](CombinedTask<void>& all, std::size_t) {
        if (!std::ranges::all_of(all.Tasks(), &AnyTask::IsEnded)) return;
        // The first task by index that isn't `Done` decides, so a cancelled task 0 comes before a
        // failed task 1, whose failure is then reported.
        const auto failed = std::ranges::find_if(all.Tasks(), &AnyTask::FailedOrCancelled);
        failed == all.Tasks().end() ? all.Finish() : all.FinishLike(*failed);
    });
}

Task<std::size_t> WhenAny(std::vector<AnyTask> tasks) {
    return CombinedTask<std::size_t>::Begin(std::move(tasks), [](CombinedTask<std::size_t>& any, std::size_t index) {
        // With task 0 open and task 1 already ended, `Begin` links to task 0, gets index 1 at
        // once, and `Finish` unlinks from task 0 again.
        any.result = index;
        any.Finish();
    });
}

Task<bool> EndsWithin(double milliseconds, AnyTask task) {
    if (task.IsEnded()) return Task<bool>::FromResult(true);
    return CombinedTask<bool>::Begin({task, Delay(milliseconds)}, [](CombinedTask<bool>& either, std::size_t index) {
        // Index 0 is the task and 1 the delay. A failed task also gives true, and its failure goes
        // to the unawaited ones.
        either.result = index == 0;
        either.Finish();
    });
}

Task<> IgnoreCancellation(AnyTask task) {
    return CombinedTask<void>::Begin({task}, [](CombinedTask<void>& one, std::size_t) {
        // A task without a state counts as ended, hence the null test below.
        const auto task = one.Tasks().front();
        const bool hasFailed = task.GetState() && task.GetState()->GetOutcome() == Outcome::Failed;
        hasFailed ? one.FinishLike(task) : one.Finish();
    });
}

}  // namespace Engine
