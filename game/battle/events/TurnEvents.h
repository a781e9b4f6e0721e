#pragma once

#include "game/battle/PlayerType.h"

/// Events in the course of a battle, turn by turn.
namespace Contexts::Game::GameEvents {

/// The battle's controllers are registered, and its state machine has started.
struct GameInstalledEvent {};

/// The turn has passed to `CurrentTurn`.
struct TurnChangedEvent {
    Controllers::PlayerType CurrentTurn = Controllers::PlayerType::None;
};

/// The player may drop stacks from now on, until `TurnEndedEvent`. A boss attacks instead.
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

/// The charged spells have been cast.
struct AbilitiesProccessingCompletedEvent {
    Controllers::PlayerType CurrentTurn = Controllers::PlayerType::None;
    int LaunchedCount = 0;
};

// Bosses.
struct BossPlayerPhaseUpdatedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    int CurrentPhase = 0;
};
struct BossAttackTurnsUpdatedEvent {
    Controllers::PlayerType Player = Controllers::PlayerType::None;
    int TurnsCounter = 0;  ///< since the last attack
};

}  // namespace Contexts::Game::GameEvents
