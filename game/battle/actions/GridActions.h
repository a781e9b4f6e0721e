#pragma once

#include "game/battle/actions/GameAction.h"

/// What happens on the board between the moves.
namespace Contexts::Game::Actions {

/// Clears a full board and fills an empty one.
struct GameGridCleanupAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Announces the stacks that will fall by themselves.
struct GameScheduleStacksSpawnAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Lets fall what is due, on a board that stands still.
class GameGridSpawnAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    Engine::Task<> SpawnAsync();
};

/// Merges and consumes what the move has brought.
class GameGridProccessingAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;

private:
    Engine::Task<> ProccessAsync();
};

/// The battle is decided: the board stays as it is.
struct GameLockGridRotationAction final : Orvex::Outline::StateAction {
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
