#include "game/battle/PracticeTurns.h"

#include "engine/tasks/Waits.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/GridController.h"
#include "game/battle/board/GridSpawnController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"

namespace Contexts::Game {

using Controllers::PlayerType;
using Orvex::EventRouting::EventRouter;

namespace {

template <class T>
Engine::Ref<T> Get() {
    return ::Controllers::ControllersLocator::Singleton()->Get<T>();
}

}  // namespace

Engine::Task<> PracticeTurns::PlayAsync() {
    for (;;) co_await PlayTurnAsync();
}

Engine::Task<> PracticeTurns::PlayTurnAsync() {
    const auto grid = Get<Controllers::GridController>();
    const auto spawns = Get<Controllers::GridSpawnController>();
    co_await spawns->CheckGridIsFullAsync();
    spawns->ScheduleStacksSpawn();

    EventRouter::Singleton()->Publish(GameEvents::TurnStartedEvent{PlayerType::LocalPlayer});
    const auto hand = Get<Controllers::StacksGeneratorController>();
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
    const auto grid = Get<Controllers::GridController>();
    const auto hand = Get<Controllers::StacksGeneratorController>();
    int remaining =
        DataProviders::DataProvidersLocator::Singleton()->Get<DataProviders::CommonDataProvider>()->GetDropsPerTurn();
    Orvex::Core::CompositeDisposable disposables;
    Orvex::EventRouting::Subscribe<GameEvents::StackPushedToCellEvent>(
        *EventRouter::Singleton(), [&remaining] { --remaining; }, disposables);
    // A full board ends a turn early, and then the next one begins with what is left in the hand.
    co_await Engine::Until([&] { return remaining <= 0 || !hand->HasStacks() || grid->GetFreeCells().empty(); });
}

}  // namespace Contexts::Game
