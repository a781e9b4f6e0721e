#pragma once

#include "engine/objects/Ref.h"
#include "game/combat/bots/IBotAI.h"

namespace Contexts::Game::Controllers {
class GridController;
class StacksGeneratorController;
}  // namespace Contexts::Game::Controllers

namespace Contexts::Game {

/// Drops a random stack beside a cell with the same chip on top, or anywhere if there is no such cell.
class SimplestBotAI final : public IBotAI {
public:
    SimplestBotAI(
        Engine::Ref<Controllers::GridController> gridController,
        Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController);

    std::optional<BotPush> TryGetNextPush(int pushesRemaining) override;

private:
    std::optional<BotPush> TryPushToEqual() const;
    std::optional<BotPush> TryPushAnywhere() const;

    Engine::Ref<Controllers::GridController> gridController;
    Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController;
};

}  // namespace Contexts::Game
