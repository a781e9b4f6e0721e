#pragma once

#include "game/battle/actions/GameAction.h"

/// The board's part of a turn, between the players' moves.
namespace Contexts::Game::Actions {

/// Clears a full board and fills an empty one.
struct GameGridCleanupAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Announces the stacks that the board itself will add.
struct GameScheduleStacksSpawnAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Adds the announced stacks that are due, while the board can't be turned.
class GameGridSpawnAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    Engine::Task<> SpawnAsync();
};

/// Merges and consumes what the move has put on the board.
class GameGridProccessingAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;

private:
    Engine::Task<> ProccessAsync();
};

/// Locks the board's rotation, since the battle is decided.
struct GameLockGridRotationAction final : Orvex::Outline::StateAction {
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
