#pragma once

#include "engine/objects/Ref.h"
#include "game/battle/PlayerType.h"
#include "game/battle/rules/StackInfo.h"

#include <string>

namespace Contexts::Game {
class Cell;
class Player;
}  // namespace Contexts::Game

/// What happens on the board.
namespace Contexts::Game::GameEvents {

struct GridSpawnScheduledEvent {};
/// A pushed stack has landed.
struct StackPushedToCellEvent {
    Controllers::StackInfo StackInfo;
    Engine::Ref<Game::Cell> Cell;
};

struct GridProccessingStartedEvent {};
struct GridProccessingEndedEvent {};

/// One layer goes over to another cell.
struct MoveChipsEvent {
    int ChipsCount = 0;      ///< in the receiver's first layer, after the move
    int FromChipsCount = 0;  ///< on their way
    std::string ChipId;
    Engine::Ref<Game::Player> Player;
};

/// A consumed layer has reached the one who collects it.
struct LayerConsumedEvent {
    Controllers::LayerInfo LayerInfo;
};

/// That player's abilities have been charged with it.
struct LayerCollectedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    Controllers::LayerInfo ConsumedLayer;
};

}  // namespace Contexts::Game::GameEvents
