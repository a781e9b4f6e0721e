#pragma once

#include "engine/objects/Ref.h"
#include "game/battle/PlayerType.h"
#include "game/battle/rules/StackInfo.h"

#include <string>

namespace Contexts::Game {
class Cell;
class Player;
}  // namespace Contexts::Game

/// Events on the board.
namespace Contexts::Game::GameEvents {

struct GridSpawnScheduledEvent {};
/// A stack has been put on a cell. If the player dropped it, it is still falling.
struct StackPushedToCellEvent {
    Controllers::StackInfo StackInfo;
    Engine::Ref<Game::Cell> Cell;
};

struct GridProccessingStartedEvent {};
struct GridProccessingEndedEvent {};

/// A layer pours onto another cell.
struct MoveChipsEvent {
    int ChipsCount = 0;      ///< in the receiver's first layer, after the move
    int FromChipsCount = 0;  ///< chips moved
    std::string ChipId;
    Engine::Ref<Game::Player> Player;
};

/// A consumed layer has reached the player who collects it.
struct LayerConsumedEvent {
    Controllers::LayerInfo LayerInfo;
};

/// A collected layer has charged the player's spells.
struct LayerCollectedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    Controllers::LayerInfo ConsumedLayer;
};

}  // namespace Contexts::Game::GameEvents
