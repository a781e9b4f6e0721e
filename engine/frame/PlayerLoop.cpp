#include "engine/frame/PlayerLoop.h"

#include "engine/canvas/Layout.h"
#include "engine/drawing/Drawing.h"
#include "engine/elements/ElementPanel.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/input/Input.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Motion.h"
#include "engine/objects/Object.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"
#include "engine/sound/AudioOutput.h"
#include "engine/tasks/TaskSteps.h"

#include <initializer_list>
#include <memory>
#include <utility>

namespace Engine::PlayerLoop {
namespace {

template <class Marker>
LoopSystem MakePhase(std::initializer_list<std::function<void()>> steps) {
    LoopSystem phase{.type = SystemIdOf<Marker>()};
    for (const auto& step : steps) phase.children.push_back({.callback = step});
    return phase;
}

template <TaskStep Step>
void ResumeTasks() {
    RunTaskStep(Step);
}

/// The engine's steps in the order in which a frame runs them; all higher layers rely on this order.
LoopSystem DefaultLoop() {
    return {
        .children = {
            MakePhase<Initialization>({Input::DispatchEvents, MainThread::RunPosted, ResumeTasks<TaskStep::NextFrame>}),
            MakePhase<Update>(
                {StartAndUpdateComponents, ResumeTasks<TaskStep::Update>, Detail::RunningMotions::StepAll,
                 StepAnimators}),
            MakePhase<LateUpdate>({LateUpdateComponents, ResumeTasks<TaskStep::LateUpdate>}),
            MakePhase<PostLateUpdate>({
                NotifyResizedRectangles,
                Layout::RebuildMarked,
                NotifyResizedRectangles,
                ElementPanel::UpdateAll,
                Drawing::DrawFrame,
                ResumeTasks<TaskStep::EndOfFrame>,
                AudioOutput::Step,
                Input::CancelOrphanedPresses,
                EndDestroyedObjects,
                ReportUnawaitedFailures,
                ReleaseGoneObjects,
            }),
        }};
}

std::shared_ptr<const LoopSystem>& Current() {
    static auto current = std::make_shared<const LoopSystem>(DefaultLoop());
    return current;
}

void Run(const LoopSystem& system) {
    if (system.callback) Log::Guard(system.callback);
    for (const auto& child : system.children) Run(child);
}

}  // namespace

LoopSystem Get() { return *Current(); }
void Set(LoopSystem root) { Current() = std::make_shared<const LoopSystem>(std::move(root)); }
void Reset() { Set(DefaultLoop()); }

void RunFrame() {
    const auto loop = Current();  // changes made during the frame apply to the next one
    Run(*loop);
}

}  // namespace Engine::PlayerLoop
