#pragma once

#include <boost/describe/enum.hpp>

namespace Contexts::Game::Controllers {

/// The two sides of a duel.
enum class PlayerType { None = -1, LocalPlayer = 0, RemotePlayer = 1 };
BOOST_DESCRIBE_ENUM(PlayerType, None, LocalPlayer, RemotePlayer)

}  // namespace Contexts::Game::Controllers
