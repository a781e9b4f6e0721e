#pragma once

#include "game/combat/Player.h"
#include "game/combat/bots/IBotAI.h"

#include <memory>

namespace Contexts::Game {

namespace Controllers {
class GridController;
}

/// A rival controlled by the game. It pauses a little, uses its staff if that is ready, and drops its stacks.
class Bot : public Player {
public:
    bool IsBot() const override { return true; }
    void Initialize(const PlayerInitializeArgs& args) override;

    Engine::Task<> LaunchTurn() override;
    /// Cancels the rest of the turn: no more stacks are dropped.
    void DisposeTurn() override;

private:
    Engine::Task<> DropStackAsync(int index, int dropsPerTurn);

    Engine::Ref<Controllers::GridController> gridController;
    std::unique_ptr<IBotAI> botAI;
    Engine::CancellationSource turn;
};

}  // namespace Contexts::Game
