#pragma once

#include "game/battle/actions/GameAction.h"

namespace Contexts::Game::Actions {

/// The boss's turn: it comes nearer, and strikes every few turns.
class GameBossTurnState final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override { FinishAfter(PlayAsync()); }
    void Exit() override { blackboard->CurrentPlayer->DisposeAbilities(); }

private:
    Engine::Task<> PlayAsync();
};

}  // namespace Contexts::Game::Actions
