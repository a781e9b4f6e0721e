#pragma once

#include "engine/scene/Component.h"
#include "game/battle/rules/CellPosition.h"

#include <map>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

/// Lays hexagonal tiles out in offset rows, one object a tile, on the ground of its own object: columns to the right,
/// rows away from the viewer.
class HexTilemap final : public Engine::Component {
public:
    /// The places that have a tile.
    const std::vector<CellPosition>& Tiles() const { return tiles; }
    /// The object of the tile there; null when there is none.
    Engine::Ref<Engine::GameObject> GetInstantiatedObject(const CellPosition& position) const;

    /// The place whose hexagon holds the point, whether it has a tile or not.
    CellPosition WorldToCell(glm::vec3 world) const;
    /// The middle of the hexagon at that place.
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
