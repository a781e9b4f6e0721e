#include "engine/tasks/Waits.h"

#include "engine/frame/Log.h"
#include "engine/frame/Time.h"

namespace Engine {
namespace {

using Detail::StepWait;

class NextFrameWait final : public StepWait {
public:
    bool IsDue() override { return IsOfEarlierFrame(); }
};

class DelayWait final : public StepWait {
public:
    DelayWait(double milliseconds, Time::Point (*clock)())
        : clock(clock), end(clock() + Time::FromMilliseconds(milliseconds)) {}

    bool IsDue() override { return IsOfEarlierFrame() && clock() >= end; }

private:
    Time::Point (*clock)();
    Time::Point end;
};

class ConditionWait final : public StepWait {
public:
    explicit ConditionWait(std::function<bool()> condition) : condition(std::move(condition)) {}

    bool IsDue() override {
        if (!IsOfEarlierFrame()) return false;
        try {
            return condition();
        } catch (...) {
            End(Outcome::Failed, std::current_exception());
            return false;
        }
    }

private:
    std::function<bool()> condition;
};

template <class Wait, class... Arguments>
Task<> Start(TaskStep step, const CancellationToken& token, Arguments&&... arguments) {
    const Detail::StateRef<StepWait> wait(new Wait(std::forward<Arguments>(arguments)...));
    Detail::AddStepWait(step, wait);
    return Task<>(wait.Get()).With(token);
}

void LogFailure(const AnyTask& task) {
    if (task.GetState()->GetOutcome() == Detail::TaskState::Outcome::Failed) {
        Log::Exception(task.GetState()->TakeError());
    }
}

Task<> TellWhenEnded(AnyTask task, std::size_t index, Completion<std::size_t> first) {
    co_await task.Ended();
    if (first.Set(index)) co_return;
    LogFailure(task);
}

}  // namespace

Task<> NextFrame(CancellationToken token) { return Start<NextFrameWait>(TaskStep::NextFrame, token); }

Task<> NextStep(TaskStep step, CancellationToken token) { return Start<StepWait>(step, token); }

Task<> Delay(double milliseconds, CancellationToken token) {
    return Start<DelayWait>(TaskStep::Update, token, milliseconds, &Time::Now);
}

Task<> RealDelay(double milliseconds, CancellationToken token) {
    return Start<DelayWait>(TaskStep::Update, token, milliseconds, &Time::UnscaledNow);
}

Task<> Until(std::function<bool()> condition, CancellationToken token) {
    if (condition()) return {};
    return Start<ConditionWait>(TaskStep::Update, token, std::move(condition));
}

Task<> WhenAll(std::vector<AnyTask> tasks) {
    for (const auto& task : tasks) co_await task.Ended();
    const AnyTask* first = nullptr;
    for (const auto& task : tasks) {
        if (!task.HasFailed()) continue;
        if (first) {
            LogFailure(task);
        } else {
            first = &task;
        }
    }
    if (first) first->GetState()->Raise();
}

Task<std::size_t> WhenAny(std::vector<AnyTask> tasks) {
    const Completion<std::size_t> first;
    for (std::size_t i = 0; i < tasks.size(); ++i) TellWhenEnded(tasks[i], i, first).Forget();
    return first.GetTask();
}

Task<bool> EndsWithin(double milliseconds, AnyTask task) {
    if (task.IsEnded()) co_return true;
    co_return co_await WhenAny(task, Delay(milliseconds)) == 0;
}

Task<bool> WasCancelled(AnyTask task) {
    co_await task.Ended();
    if (!task.GetState()) co_return false;
    if (task.GetState()->GetOutcome() == Detail::TaskState::Outcome::Cancelled) co_return true;
    task.GetState()->Raise();
    co_return false;
}

}  // namespace Engine
