#pragma once

#include "game/battle/PlayerType.h"

#include <string>

namespace UI {

/// A player's level, cups and might, as texts.
struct PlayerStats {
    explicit PlayerStats(Contexts::Game::Controllers::PlayerType side);

    std::string level;
    /// Bots have none, so a rival's name decides: every screen shows the same number. Empty for a boss.
    std::string cups;
    std::string might;
};

}  // namespace UI
