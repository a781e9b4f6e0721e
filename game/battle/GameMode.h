#pragma once

#include <boost/describe/enum.hpp>

namespace Contexts::Game::Controllers {

/// A duel against a bot, a boss fight, or the local player alone.
enum class GameMode { None = -1, PvP = 0, PvE = 1, SinglePlayer = 2 };
BOOST_DESCRIBE_ENUM(GameMode, None, PvP, PvE, SinglePlayer)

}  // namespace Contexts::Game::Controllers
