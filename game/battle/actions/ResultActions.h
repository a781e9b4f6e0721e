#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/actions/GameAction.h"

/// What happens when somebody has won.
namespace Contexts::Game::Actions {

/// The winner is freed of what harms, the loser of what helps; the one cheers and the other despairs.
class GameBattleCompletionAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;

private:
    Engine::Task<> AnimateAsync(Engine::Ref<Player> winner, Engine::Ref<Player> loser);
};

/// Grants what the battle brings, before the player has confirmed anything.
struct GameApplyWinRewardAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Clears the screen and shows who has won, until the player has seen it.
class GameWinLoseAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    Orvex::Core::CompositeDisposable disposables;
};

/// Then shows what was won, until the player has seen that too.
class GameResultAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;
    void Exit() override;

private:
    /// The phases that are over have been paid; the boss remembers them, and who beats it finds it stronger.
    void ShowBossResults() const;

    Orvex::Core::CompositeDisposable disposables;
};

/// Leaves for the lobby.
struct GameExitAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

}  // namespace Contexts::Game::Actions
