#pragma once

#include "game/battle/actions/GameAction.h"

namespace Contexts::Game::Actions {

/// Opens the battle's screen and reports that it has begun.
struct GameEntryAction final : GameAction {
    using GameAction::GameAction;
    void Enter() override;
};

/// It is the other player's turn; alone, always the local one's.
class GameSetupTurnAction final : public GameAction {
public:
    using GameAction::GameAction;
    void Enter() override;

private:
    Engine::Task<> BeginTurnAsync();
};

}  // namespace Contexts::Game::Actions
