#pragma once

#include "game/battle/PlayerType.h"

namespace Contexts::Game::GameEvents {

/// It is another player's turn.
struct TurnChangedEvent {
    Controllers::PlayerType CurrentTurn = Controllers::PlayerType::None;
};

/// The player may drop stacks from now on, until `TurnEndedEvent`.
struct TurnStartedEvent {
    Controllers::PlayerType CurrentTurn = Controllers::PlayerType::None;
};

struct TurnEndedEvent {
    Controllers::PlayerType CurrentTurn = Controllers::PlayerType::None;
};

struct TurnTimerTickEvent {
    int RemainingSec = 0;
};

struct TurnTimerOverEvent {};

}  // namespace Contexts::Game::GameEvents
