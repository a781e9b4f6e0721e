#include "tutorials/actions/PointerActions.h"

#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/identity/IdentityManager.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/meta/CardsController.h"
#include "tutorials/FindController.h"

#include <algorithm>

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

bool HasUpgradedAnySpell(const Engine::Asset& asker) {
    const auto cards = FindController<Contexts::Kernel::Controllers::CardsController>(asker);
    return cards && std::ranges::any_of(cards->GetAllCardIds<Configs::Cards::DeckCardConfig>(), [&](const auto& id) {
               return cards->GetGrade(id) > 0;
           });
}

std::string FindFirstUpgradableSpell(const Engine::Asset& asker) {
    const auto cards = FindController<Contexts::Kernel::Controllers::CardsController>(asker);
    if (!cards || HasUpgradedAnySpell(asker)) return {};
    const auto spells = cards->GetAllCardIds<Configs::Cards::DeckCardConfig>();
    const auto canBeRaised = [&](const std::string& id) {
        return cards->IsUnlocked(id) && cards->IsEnoughAllResourcesForUpgrade(id);
    };
    const auto spell = std::ranges::find_if(spells, canBeRaised);
    return spell == spells.end() ? std::string() : *spell;
}

IdentityKey FindFirstUpgradableCard(const Engine::Asset& asker) {
    return {"LobbyDeckForm", FindFirstUpgradableSpell(asker), 0};
}

float ShowFinger::Seconds() const {
    return CustomOrDefault(customize, customAppearSec, DefaultAppearSec) +
           CustomOrDefault(customize, customDelaySec, DefaultDelaySec);
}

void ShowFinger::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Finger().Show(mode, transform, Seconds(), direction);
    FinishAfter(Seconds(), CustomOrDefault(customize, customWaitAppearing, DefaultWaitAppearing));
    if (Seconds() <= 0) Finish();
}

void ShowFinger::Validate() {
    Engine::Ref<TutorialScreen> screen;
    if (TryFindTutorialScreen(screen)) screen->Finger().Show(mode, transform, Seconds(), direction);
}

void ShowFingerOnCardToRaise::Enter() {
    transform.SetTargetIdentityKey(FindFirstUpgradableCard(*this));
    ShowFinger::Enter();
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
    if (!hand || !hand->HasStacks()) return Finish();  // there is no stack left to drop
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    constexpr float FadeDuration = 0.15f;
    const auto start = [this, screen] {
        if (!screen) return;
        screen->ResetStuckDetection();
        screen->FingerRootGroup().SetAlpha(0);
        isFaderLifted = isFaderLifted || screen->HasBlackout();
        if (isFaderLifted) screen->HideFader(FadeDuration);
    };
    const auto end = [this, screen] {
        if (!screen) return;
        screen->FingerRootGroup().SetAlpha(1);
        if (isFaderLifted) screen->ShowFader(FadeDuration);
    };
    auto& router = *EventRouter::Singleton();
    router.Subscribe<GameEvents::StackPushedToCellEvent>(this, [this] { Finish(); }, disposables);
    router.Subscribe<GameEvents::StackDragStartedEvent>(this, start, disposables);
    router.Subscribe<GameEvents::StackDragEndedEvent>(this, end, disposables);
    // A player who can tap a stack can also drag it, and so isn't stuck.
    const auto tap = [screen] {
        if (screen) screen->ResetStuckDetection();
    };
    router.Subscribe<GameEvents::GeneratedStackRevertEvent>(this, tap, disposables);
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
