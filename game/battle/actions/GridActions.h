#pragma once

#include "game/battle/actions/GameAction.h"

/// What happens on the board between the moves.
namespace Contexts::Game::Actions {

/// Clears a full board and fills an empty one.
class GameGridCleanupAction final : public GameAction {
public:
    using GameAction::GameAction;

protected:
    void Enter() override;
};

/// Announces the stacks that will fall by themselves.
class GameScheduleStacksSpawnAction final : public GameAction {
public:
    using GameAction::GameAction;

protected:
    void Enter() override;
};

/// Lets fall what is due, on a board that stands still.
class GameGridSpawnAction final : public GameAction {
public:
    using GameAction::GameAction;

protected:
    void Enter() override;
    void Exit() override;

private:
    Engine::Task<> SpawnAsync();
};

/// Merges and consumes what the move has brought.
class GameGridProccessingAction final : public GameAction {
public:
    using GameAction::GameAction;

protected:
    void Enter() override;

private:
    Engine::Task<> ProccessAsync();
};

/// The battle is decided: the board stays as it is.
class GameLockGridRotationAction final : public Orvex::Outline::StateAction {
protected:
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
