#include "game/battle/PracticeTurns.h"

#include "engine/motion/Animator.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "framework/identity/IdentityManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/shared/Sounds.h"

namespace Contexts::Game {

using Controllers::PlayerType;
using Orvex::EventRouting::EventRouter;

Engine::Task<> PracticeTurns::PlayAsync() {
    EventRouter::Singleton()->Subscribe<GameEvents::LayerConsumedEvent>(this, &PracticeTurns::Cheer, disposables);
    for (;;) {
        co_await PlayTurnAsync();
        co_await Engine::NextFrame();  // a turn without anything to deal takes no time
    }
}

/// The player's hero is glad of the light.
void PracticeTurns::Cheer() {
    constexpr float OneJump = 0.9f;
    if (joy.IsPlaying() && joy.Elapsed() < OneJump) return;  // lights that arrive together are one joy
    joy.Kill();
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::ChipsMerge);
    const auto player =
        Orvex::IdentityManagement::IdentityManager::Singleton()->TryGetIdentity("Players", "LocalPlayer", 0);
    if (!player) return;
    const auto hero = player->GetGameObject().GetComponentInChildren<Engine::Animator>();
    hero->Play("Win");
    joy = Engine::Tweens::Call(2 * OneJump, [hero] { hero->Play("idle"); }).SetKey(hero);
}

Engine::Task<> PracticeTurns::PlayTurnAsync() {
    const auto grid = ::Controllers::Get<Controllers::GridController>();
    const auto spawns = ::Controllers::Get<Controllers::GridSpawnController>();
    co_await spawns->CheckGridIsFullAsync();
    spawns->ScheduleStacksSpawn();

    EventRouter::Singleton()->Publish(GameEvents::TurnStartedEvent{PlayerType::LocalPlayer});
    const auto hand = ::Controllers::Get<Controllers::StacksGeneratorController>();
    if (!hand->HasStacks()) hand->GenerateStacks();
    co_await TakeDropsAsync();
    EventRouter::Singleton()->Publish(GameEvents::TurnEndedEvent{PlayerType::LocalPlayer});

    grid->SetRotatorActive(false);
    co_await spawns->HandleSpawnAsync();
    co_await grid->StartProccess();
    co_await spawns->CheckGridIsEmptyAsync();
    grid->SetRotatorActive(true);
}

Engine::Task<> PracticeTurns::TakeDropsAsync() {
    const auto grid = ::Controllers::Get<Controllers::GridController>();
    const auto hand = ::Controllers::Get<Controllers::StacksGeneratorController>();
    int remaining = DataProviders::Get<DataProviders::CommonDataProvider>()->GetDropsPerTurn();
    Orvex::Core::CompositeDisposable disposables;
    Orvex::EventRouting::Subscribe<GameEvents::StackPushedToCellEvent>(
        *EventRouter::Singleton(), [&remaining] { --remaining; }, disposables);
    // A full board ends a turn early, and then the next one begins with what is left in the hand.
    co_await Engine::Until([&] { return remaining <= 0 || !hand->HasStacks() || grid->GetFreeCells().empty(); });
}

}  // namespace Contexts::Game
