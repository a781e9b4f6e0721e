#include "game/battle/actions/SpellActions.h"

#include "engine/frame/Log.h"
#include "engine/tasks/Waits.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/TurnEvents.h"

namespace Contexts::Game::Actions {

void GameBuffProccessingAction::Enter() {
    FinishAfter(
        blackboard->CurrentPlayer->BuffsComponent()->ApplyAsync(),
        IsBossTurn() ? Events::BossTurn : Events::TurnProccessing);
}

void GameAbilitiesProccessingAction::Enter() { FinishAfter(LaunchAsync(blackboard->CurrentPlayer)); }

Engine::Task<> GameAbilitiesProccessingAction::LaunchAsync(Engine::Ref<Player> player) {
    const int launchedCount = co_await player->TryLaunchAbilities();
    if (launchedCount > 0) co_await Engine::Delay(500);
    player->DisposeAbilities();
    Announce(GameEvents::AbilitiesProccessingCompletedEvent{player->PlayerType(), launchedCount});
}

void GameAbilitiesProccessingAction::Exit() { blackboard->CurrentPlayer->DisposeAbilities(); }

void GameBuffDecStepAction::Enter() {
    Engine::Log::Guard([this] { blackboard->CurrentPlayer->BuffsComponent()->DecRemainingStepsCount(); });
    if (IsActive()) Finish();
}

void GameCheckingCompletionAction::Enter() {
    FireEvent(blackboard->Winner == Controllers::PlayerType::None ? Events::SetupTurn : Events::BattleCompletion);
}

}  // namespace Contexts::Game::Actions
