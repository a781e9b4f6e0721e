#pragma once

#include "game/battle/PlayerType.h"

/// How a battle ends.
namespace Contexts::Game::GameEvents {

// Giving up: the player asks, and confirms.
struct ShowGiveUpConfirmationEvent {};
struct GiveUpConfirmedEvent {};

struct WinLoseEvent {
    Controllers::PlayerType Winner = Controllers::PlayerType::None;
};

// The player has seen enough of the one screen and of the other.
struct WinLoseConfirmedEvent {};
struct ResultsConfirmedEvent {};

/// The battle is over, and its context about to be left.
struct GameEndedEvent {
    Controllers::PlayerType Winner = Controllers::PlayerType::None;
};

struct WinRewardAppliedEvent {};

}  // namespace Contexts::Game::GameEvents
