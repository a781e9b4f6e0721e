#pragma once

#include "engine/scene/Component.h"
#include "game/battle/rules/CellPosition.h"

#include <map>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

/// Creates a map of hexagonal tiles, one object each, on the ground plane of its own object. Columns run to the right,
/// rows away from the viewer; every other row is offset by half a cell.
class HexTilemap final : public Engine::Component {
public:
    /// The positions that have a tile.
    const std::vector<CellPosition>& Tiles() const { return tiles; }
    /// Returns the tile's object, or null if there is no tile.
    Engine::Ref<Engine::GameObject> GetInstantiatedObject(const CellPosition& position) const;

    /// Returns the position whose hexagon contains the point, whether or not it has a tile.
    CellPosition WorldToCell(glm::vec3 worldPosition) const;
    /// Returns the centre of the hexagon at this position.
    glm::vec3 CellToWorld(const CellPosition& position) const;

protected:
    void OnCreated() override;

private:
    glm::vec3 CellToLocal(const CellPosition& position) const;

    std::vector<CellPosition> tiles;
    Engine::Ref<Engine::GameObject> tileTemplate;
    float cellWidth = 4.4f;

    std::map<CellPosition, Engine::Ref<Engine::GameObject>> objects;

    BOOST_DESCRIBE_CLASS(HexTilemap, (Engine::Component), (), (), (tiles, tileTemplate, cellWidth))
};

}  // namespace Contexts::Game
