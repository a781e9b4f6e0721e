#pragma once

#include "game/battle/PlayerType.h"

/// How a battle ends.
namespace Contexts::Game::GameEvents {

struct WinLoseEvent {
    Controllers::PlayerType Winner = Controllers::PlayerType::None;
};

}  // namespace Contexts::Game::GameEvents
