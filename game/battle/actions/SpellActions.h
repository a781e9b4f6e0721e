#pragma once

#include "game/battle/actions/GameAction.h"

/// What the current player's buffs and spells do in a turn.
namespace Contexts::Game::Actions {

/// The player's buffs act. Then a boss attacks, and everybody else moves.
struct GameBuffProccessingAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Casts the spells that were charged. What wasn't enough for one is lost.
class GameAbilitiesProccessingAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    Engine::Task<> LaunchAsync(Engine::Ref<Player> player);
};

/// The player's buffs have one step less to go.
struct GameBuffDecStepAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// The next turn, unless somebody has won.
struct GameCheckingCompletionAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
