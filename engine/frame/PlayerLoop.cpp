#include "engine/frame/PlayerLoop.h"

#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/objects/Object.h"
#include "engine/tasks/TaskSteps.h"

#include <exception>
#include <memory>
#include <utility>

namespace Engine::PlayerLoop {
namespace {

LoopSystem Step(std::function<void()> callback) { return {.callback = std::move(callback)}; }

/// The order in which a frame does its work; everything above relies on it.
LoopSystem OwnSteps() {
    return {
        .children = {
            {.type = MarkOf<Initialization>(),
             .children =
                 {
                     Step(MainThread::RunPosted),
                     Step([] { RunTaskStep(TaskStep::NextFrame); }),
                 }},
            {.type = MarkOf<Update>(),
             .children =
                 {
                     Step([] { RunTaskStep(TaskStep::Update); }),
                 }},
            {.type = MarkOf<LateUpdate>(),
             .children =
                 {
                     Step([] { RunTaskStep(TaskStep::LateUpdate); }),
                 }},
            {.type = MarkOf<PostLateUpdate>(),
             .children =
                 {
                     Step([] { RunTaskStep(TaskStep::EndOfFrame); }),
                     Step(ReportUntakenFailures),
                     Step(ReleaseGoneObjects),
                 }},
        }};
}

std::shared_ptr<const LoopSystem>& Current() {
    static auto current = std::make_shared<const LoopSystem>(OwnSteps());
    return current;
}

void Run(const LoopSystem& system) {
    if (system.callback) {
        try {
            system.callback();
        } catch (...) {
            Log::Exception(std::current_exception());
        }
    }
    for (const auto& child : system.children) Run(child);
}

}  // namespace

LoopSystem Get() { return *Current(); }
void Set(LoopSystem root) { Current() = std::make_shared<const LoopSystem>(std::move(root)); }
void Reset() { Set(OwnSteps()); }

void RunFrame() {
    const auto frame = Current();  // edits meanwhile hold from the next frame
    Run(*frame);
}

}  // namespace Engine::PlayerLoop
