#pragma once

#include "game/battle/PlayerType.h"

#include <string>

namespace UI {

/// A player's level, cups and might, as texts.
struct PlayerStanding {
    explicit PlayerStanding(Contexts::Game::Controllers::PlayerType side);

    std::string level;
    /// Random for a rival, and different each time, since bots have none. Empty for a boss.
    std::string cups;
    std::string might;
};

}  // namespace UI
