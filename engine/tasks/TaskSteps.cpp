#include "engine/tasks/TaskSteps.h"

#include "engine/frame/Time.h"
#include "engine/tasks/Coroutine.h"

#include <algorithm>
#include <array>
#include <limits>
#include <utility>
#include <vector>

namespace Engine {
namespace {

using Line = std::vector<Detail::StateRef<Detail::StepWait>>;

std::array<Line, 4> lines;
Line current;

std::vector<Detail::Waiter*> interrupted;
std::vector<Detail::Waiter*> ofThisStep;
std::size_t nextOfThisStep = 0;

}  // namespace

namespace Detail {

StepWait::StepWait() : started(NextWaitNumber()), frame(Time::Frame()) {}

bool StepWait::IsOfEarlierFrame() const { return frame != Time::Frame(); }

void AddStepWait(TaskStep step, StateRef<StepWait> wait) {
    lines[static_cast<std::size_t>(step)].push_back(std::move(wait));
}

void InterruptedWaits::Add(Waiter& waiter) { interrupted.push_back(&waiter); }

void InterruptedWaits::BeginStep() {
    ofThisStep.clear();
    nextOfThisStep = 0;
    std::swap(ofThisStep, interrupted);
    std::ranges::sort(ofThisStep, {}, &Waiter::Started);
}

void InterruptedWaits::WakeBefore(std::uint64_t started) {
    while (nextOfThisStep < ofThisStep.size() && ofThisStep[nextOfThisStep]->Started() < started) {
        ofThisStep[nextOfThisStep++]->Wake();
    }
}

void InterruptedWaits::WakeAll() {
    BeginStep();
    WakeBefore(std::numeric_limits<std::uint64_t>::max());
}

}  // namespace Detail

void RunTaskStep(TaskStep step) {
    auto& line = lines[static_cast<std::size_t>(step)];
    Detail::InterruptedWaits::BeginStep();
    std::swap(current, line);
    std::size_t kept = 0;
    for (std::size_t i = 0; i < current.size(); ++i) {
        auto& wait = current[i];
        Detail::InterruptedWaits::WakeBefore(wait->Started());
        if (wait->HasOneHolder()) {  // nothing waits for it any more
            wait = {};
        } else if (wait->IsDue()) {
            std::exchange(wait, {})->End(Detail::TaskState::Outcome::Done);
        } else if (wait->IsOpen()) {
            std::swap(current[kept++], wait);
        }
    }
    Detail::InterruptedWaits::WakeBefore(std::numeric_limits<std::uint64_t>::max());
    current.resize(kept);
    std::ranges::move(line, std::back_inserter(current));  // waits started during this step go after the older ones
    line.clear();
    std::swap(current, line);
}

void EndAllTasks() {
    Detail::Coroutine::EndAll();
    for (auto& line : lines) line.clear();
    ReportUnawaitedFailures();
}

}  // namespace Engine
