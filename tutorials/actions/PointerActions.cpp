#include "tutorials/actions/PointerActions.h"

#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/identity/IdentityManager.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "tutorials/FindController.h"

namespace Tutorials::Game {

using Contexts::Game::Controllers::GridSpawnController;
using Contexts::Game::Controllers::StacksGeneratorController;
using Orvex::EventRouting::EventRouter;
using Orvex::IdentityManagement::IdentityKey;
namespace GameEvents = Contexts::Game::GameEvents;
namespace Trace = Orvex::Core::Logging::Trace;

IdentityKey FindSpawnCell(const Engine::Asset& asker) {
    const auto controller = FindController<GridSpawnController>(asker);
    if (!controller) return {};
    if (controller->Spawns().empty()) {
        Trace::Warning(asker.Name() + ": Spawns is empty");
        return {};
    }
    const IdentityKey key("Cell", controller->Spawns().begin()->first.ToString(), 0);
    if (Orvex::IdentityManagement::IdentityManager::Singleton()->Contains(key)) return key;
    Trace::Warning(Engine::Format("{0}: IdentityKey not found {1}", asker.Name(), key.ToString()));
    return {};
}

float ShowFinger::Seconds() const {
    if (!customize) return DefaultAppearSec + DefaultDelaySec;
    return customAppearSec.value_or(DefaultAppearSec) + customDelaySec.value_or(DefaultDelaySec);
}

void ShowFinger::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Finger().Show(mode, transform, Seconds(), direction);
    FinishAfter(Seconds(), customize ? customWaitAppearing.value_or(DefaultWaitAppearing) : DefaultWaitAppearing);
    if (Seconds() <= 0) Finish();
}

void ShowFinger::Validate() {
    Engine::Ref<TutorialScreen> screen;
    if (TryFindTutorialScreen(screen)) screen->Finger().Show(mode, transform, Seconds(), direction);
}

void HideFinger::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Finger().Hide();
    Finish();
}

void MoveFinger::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Finger().MoveTo(target, ease, moveDuration, holdDuration);
    Finish();
}

void MoveFinger::Validate() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Finger().RestartIdle();
    screen->Finger().MoveTo(target, ease, moveDuration, holdDuration);
}

void SetInvisibleFingerWhileStackDrag::Enter() {
    const auto hand = FindController<StacksGeneratorController>(*this);
    if (!hand || !hand->HasStacks()) return Finish();  // nothing is left that could land
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    const auto show = [screen](float alpha) {
        if (screen) screen->FingerRootGroup().SetAlpha(alpha);
    };
    auto& router = *EventRouter::Singleton();
    router.Subscribe<GameEvents::StackPushedToCellEvent>(this, [this] { Finish(); }, disposables);
    router.Subscribe<GameEvents::StackDragStartedEvent>(this, [show] { show(0); }, disposables);
    router.Subscribe<GameEvents::StackDragEndedEvent>(this, [show] { show(1); }, disposables);
}

void ShowArrow::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    transform.Apply(screen->Arrow().GetRect());
    screen->Arrow().Show(arrowDirection);
    Finish();
}

void ShowArrowOnGridSpawn::Enter() {
    auto key = FindSpawnCell(*this);
    if (key.IsInvalid()) return Finish();
    transform.SetTargetIdentityKey(std::move(key));
    ShowArrow::Enter();
}

void HideArrow::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Arrow().Hide();
    Finish();
}

}  // namespace Tutorials::Game
