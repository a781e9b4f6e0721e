#include "game/battle/rules/CellPosition.h"

#include "engine/values/Format.h"

namespace Contexts::Game {

std::string CellPosition::ToText(std::string_view) const { return Engine::Format("({0}, {1}, {2})", x, y, z); }

}  // namespace Contexts::Game

std::size_t std::hash<Contexts::Game::CellPosition>::operator()(
    const Contexts::Game::CellPosition& position) const noexcept {
    return (static_cast<std::size_t>(position.z) * 8191 + static_cast<std::size_t>(position.y)) * 8191 +
           static_cast<std::size_t>(position.x);
}
