#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/actions/GameAction.h"

/// The end of a battle: rewards and result screens.
namespace Contexts::Game::Actions {

/// Removes the winner's debuffs and the loser's buffs, and plays their win and lose animations.
class GameBattleCompletionAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;

private:
    Engine::Task<> AnimateAsync(Engine::Ref<Player> winner, Engine::Ref<Player> loser);
};

/// Grants the rewards of the battle, before the player has confirmed anything.
struct GameApplyWinRewardAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Closes all forms and shows who has won, until the player confirms it.
class GameWinLoseAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    Orvex::Core::CompositeDisposable disposables;
};

/// Shows the rewards, until the player confirms them.
class GameResultAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    /// Also records the completed phases as paid, and raises the boss's grade if it was beaten.
    void ShowBossResults() const;

    Orvex::Core::CompositeDisposable disposables;
};

/// Loads the lobby.
struct GameExitAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
