#pragma once

#include "game/battle/PlayerType.h"

#include <string>

namespace UI {

/// How a player stands in the world outside of the duel, as texts.
struct PlayerStanding {
    explicit PlayerStanding(Contexts::Game::Controllers::PlayerType side);

    std::string level;
    /// A rival's are made up anew each time: bots have none. Empty for a boss.
    std::string cups;
    std::string might;
};

}  // namespace UI
