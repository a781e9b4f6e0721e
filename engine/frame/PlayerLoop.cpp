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
LoopSystem Phase(std::initializer_list<std::function<void()>> steps) {
    LoopSystem phase{.type = MarkOf<Marker>()};
    for (const auto& step : steps) phase.children.push_back({.callback = step});
    return phase;
}

template <TaskStep Step>
void Waits() {
    RunTaskStep(Step);
}

/// The engine's steps in the order in which a frame runs them; all higher layers rely on this order.
LoopSystem OwnSteps() {
    return {
        .children = {
            Phase<Initialization>({Input::DispatchEvents, MainThread::RunPosted, Waits<TaskStep::NextFrame>}),
            Phase<Update>(
                {StartAndUpdateComponents, Waits<TaskStep::Update>, Detail::RunningMotions::StepAll, StepAnimators}),
            Phase<LateUpdate>({LateUpdateComponents, Waits<TaskStep::LateUpdate>}),
            Phase<PostLateUpdate>({
                TellChangedRectangles,
                Layout::RebuildMarked,
                TellChangedRectangles,
                ElementPanel::UpdateAll,
                Drawing::DrawFrame,
                Waits<TaskStep::EndOfFrame>,
                AudioOutput::Step,
                Input::CancelOrphanedPresses,
                EndDestroyedObjects,
                ReportUnawaitedFailures,
                ReleaseGoneObjects,
            }),
        }};
}

std::shared_ptr<const LoopSystem>& Current() {
    static auto current = std::make_shared<const LoopSystem>(OwnSteps());
    return current;
}

void Run(const LoopSystem& system) {
    if (system.callback) Log::Guard(system.callback);
    for (const auto& child : system.children) Run(child);
}

}  // namespace

LoopSystem Get() { return *Current(); }
void Set(LoopSystem root) { Current() = std::make_shared<const LoopSystem>(std::move(root)); }
void Reset() { Set(OwnSteps()); }

void RunFrame() {
    const auto frame = Current();  // changes made during the frame apply to the next one
    Run(*frame);
}

}  // namespace Engine::PlayerLoop
