#pragma once

#include "game/battle/actions/GameAction.h"

/// The buffs and spells of the current player's turn.
namespace Contexts::Game::Actions {

/// Applies the player's buffs, then leads to the boss's attack or the player's move.
struct GameBuffProccessingAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Casts the charged spells. Chips that weren't enough for a spell are lost.
class GameAbilitiesProccessingAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    Engine::Task<> LaunchAsync(Engine::Ref<Player> player);
};

/// Takes one turn off the remaining duration of the player's buffs.
struct GameBuffDecStepAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Leads to the next turn, unless the battle is decided.
struct GameCheckingCompletionAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
