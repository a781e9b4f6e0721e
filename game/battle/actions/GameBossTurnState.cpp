#include "game/battle/actions/GameBossTurnState.h"

#include "engine/tasks/Waits.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/bots/BossBot.h"

namespace Contexts::Game::Actions {

using Controllers::PlayerType;

/// The attack may decide the battle; the remaining events are published all the same.
Engine::Task<> GameBossTurnState::PlayAsync() {
    const auto boss = blackboard->CurrentPlayer.As<BossBot>();
    co_await Engine::Delay(700);
    ++boss->TurnCounter;
    if (boss->TurnsSinceAttack() == 0) {
        ++blackboard->TurnsCount;
        Announce(GameEvents::TurnStartedEvent{PlayerType::RemotePlayer});
        co_await boss->ProcessAttack();
        co_await Engine::Delay(500);
        Announce(GameEvents::TurnEndedEvent{PlayerType::RemotePlayer});
    }
    boss->UpdatePhase();
    Announce(GameEvents::BossAttackTurnsUpdatedEvent{PlayerType::RemotePlayer, boss->TurnsSinceAttack()});
}

}  // namespace Contexts::Game::Actions
