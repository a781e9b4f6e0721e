#include "game/battle/board/HexTilemap.h"

#include "engine/scene/Copy.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"

#include <cmath>

#include <glm/geometric.hpp>

namespace Contexts::Game {
namespace {

const float RowSpacing = std::sqrt(0.75f);  // in cell widths, for hexagons with a corner at the top

/// Odd rows, negative ones too, lie half a cell further to the right.
float RowOffset(int row) { return (row & 1) != 0 ? 0.5f : 0.0f; }

}  // namespace

void HexTilemap::OnCreated() {
    for (const auto& position : tiles) {
        const auto tile = Engine::Copy(tileTemplate, &GetGameObject());
        tile->GetTransform().SetLocalPosition(CellToLocal(position));
        objects[position] = tile;
    }
}

Engine::Ref<Engine::GameObject> HexTilemap::GetInstantiatedObject(const CellPosition& position) const {
    const auto found = objects.find(position);
    return found == objects.end() ? Engine::Ref<Engine::GameObject>() : found->second;
}

glm::vec3 HexTilemap::CellToLocal(const CellPosition& position) const {
    const float column = static_cast<float>(position.x) + RowOffset(position.y);
    return glm::vec3(column, 0, -static_cast<float>(position.y) * RowSpacing) * cellWidth;
}

glm::vec3 HexTilemap::CellToWorld(const CellPosition& position) const {
    return GetTransform().TransformPoint(CellToLocal(position));
}

CellPosition HexTilemap::WorldToCell(glm::vec3 worldPosition) const {
    auto local = GetTransform().InverseTransformPoint(worldPosition);
    local.y = 0;
    const int row = static_cast<int>(std::lround(-local.z / (cellWidth * RowSpacing)));

    // A point belongs to the hexagon with the nearest centre, which may be in an adjacent row.
    CellPosition nearest;
    float minDistance = INFINITY;
    for (int y = row - 1; y <= row + 1; ++y) {
        const CellPosition candidate{static_cast<int>(std::lround(local.x / cellWidth - RowOffset(y))), y, 0};
        const float distance = glm::distance(CellToLocal(candidate), local);
        if (distance >= minDistance) continue;
        minDistance = distance;
        nearest = candidate;
    }
    return nearest;
}

}  // namespace Contexts::Game
