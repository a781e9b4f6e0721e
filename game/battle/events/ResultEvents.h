#pragma once

#include "game/battle/PlayerType.h"

/// Events at the end of a battle.
namespace Contexts::Game::GameEvents {

// Giving up: the player asks, and confirms.
struct ShowGiveUpConfirmationEvent {};
struct GiveUpConfirmedEvent {};

struct WinLoseEvent {
    Controllers::PlayerType Winner = Controllers::PlayerType::None;
};

// The player has confirmed the win/lose screen, or the results screen.
struct WinLoseConfirmedEvent {};
struct ResultsConfirmedEvent {};

/// The battle is over, and its context is about to be left.
struct GameEndedEvent {
    Controllers::PlayerType Winner = Controllers::PlayerType::None;
};

/// Published after a won duel, and after every boss fight, even a lost one.
struct WinRewardAppliedEvent {};

}  // namespace Contexts::Game::GameEvents
