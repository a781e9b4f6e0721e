#pragma once

#include "game/battle/actions/GameAction.h"

namespace Contexts::Game::Actions {

/// Opens the HUD and reports the start of the battle.
struct GameEntryAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// Passes the turn to the other player. In single-player mode, it is always the local player's.
class GameSetupTurnAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;

private:
    Engine::Task<> BeginTurnAsync();
};

}  // namespace Contexts::Game::Actions
