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

IdentityKey FindSpawnCell(const Engine::Asset& caller) {
    const auto controller = FindController<GridSpawnController>(caller);
    if (!controller) return {};
    if (controller->Spawns().empty()) {
        Trace::Warning(caller.Name() + ": Spawns is empty");
        return {};
    }
    const IdentityKey key("Cell", controller->Spawns().begin()->first.ToString(), 0);
    if (Orvex::IdentityManagement::IdentityManager::Singleton()->Contains(key)) return key;
    Trace::Warning(Engine::Format("{0}: IdentityKey not found {1}", caller.Name(), key.ToString()));
    return {};
}

bool HasUpgradedAnySpell(const Engine::Asset& caller) {
    const auto cards = FindController<Contexts::Kernel::Controllers::CardsController>(caller);
    return cards && std::ranges::any_of(cards->GetAllCardIds<Configs::Cards::DeckCardConfig>(), [&](const auto& id) {
               return cards->GetGrade(id) > 0;
           });
}

std::string FindFirstUpgradableSpell(const Engine::Asset& caller) {
    const auto cards = FindController<Contexts::Kernel::Controllers::CardsController>(caller);
    if (!cards || HasUpgradedAnySpell(caller)) return {};
    const auto spells = cards->GetAllCardIds<Configs::Cards::DeckCardConfig>();
    const auto canUpgrade = [&](const std::string& id) {
        return cards->IsUnlocked(id) && cards->IsEnoughAllResourcesForUpgrade(id);
    };
    const auto spell = std::ranges::find_if(spells, canUpgrade);
    return spell == spells.end() ? std::string() : *spell;
}

IdentityKey FindFirstUpgradableCard(const Engine::Asset& caller) {
    return {"LobbyDeckForm", FindFirstUpgradableSpell(caller), 0};
}

float ShowFinger::TotalSeconds() const {
    return CustomOrDefault(customize, customAppearSec, DefaultAppearSec) +
           CustomOrDefault(customize, customDelaySec, DefaultDelaySec);
}

void ShowFinger::Enter() {
    Engine::Ref<TutorialScreen> screen;
    if (!TryFindTutorialScreen(screen)) return;
    screen->Finger().Show(mode, transform, TotalSeconds(), direction);
    FinishAfter(TotalSeconds(), CustomOrDefault(customize, customWaitAppearing, DefaultWaitAppearing));
    if (TotalSeconds() <= 0) Finish();
}

void ShowFinger::Validate() {
    Engine::Ref<TutorialScreen> screen;
    if (TryFindTutorialScreen(screen)) screen->Finger().Show(mode, transform, TotalSeconds(), direction);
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
    const auto onDragStarted = [this, screen] {
        if (!screen) return;
        screen->ResetStuckDetection();
        screen->FingerRootGroup().SetAlpha(0);
        isFaderHidden = isFaderHidden || screen->HasBlackout();
        if (isFaderHidden) screen->HideFader(FadeDuration);
    };
    const auto onDragEnded = [this, screen] {
        if (!screen) return;
        screen->FingerRootGroup().SetAlpha(1);
        if (isFaderHidden) screen->ShowFader(FadeDuration);
    };
    auto& router = *EventRouter::Singleton();
    router.Subscribe<GameEvents::StackPushedToCellEvent>(this, [this] { Finish(); }, disposables);
    router.Subscribe<GameEvents::StackDragStartedEvent>(this, onDragStarted, disposables);
    router.Subscribe<GameEvents::StackDragEndedEvent>(this, onDragEnded, disposables);
    // A player who can tap a stack can also drag it, and so isn't stuck.
    const auto onTapped = [screen] {
        if (screen) screen->ResetStuckDetection();
    };
    router.Subscribe<GameEvents::GeneratedStackRevertEvent>(this, onTapped, disposables);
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
