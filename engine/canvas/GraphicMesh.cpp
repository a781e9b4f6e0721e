#include "engine/canvas/GraphicMesh.h"

namespace Engine {

void GraphicMesh::Clear() {
    vertices.clear();
    indices.clear();
    parts.clear();
}

void GraphicMesh::SetTexture(const TextureRegion& region) {
    parts.push_back({vertices.size(), indices.size(), region});
}

void GraphicMesh::AddQuad(glm::vec2 min, glm::vec2 max, glm::vec4 color, glm::vec2 uvMin, glm::vec2 uvMax, float edge) {
    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (const auto corner : {glm::vec2(0, 0), glm::vec2(0, 1), glm::vec2(1, 1), glm::vec2(1, 0)}) {
        vertices.push_back({glm::vec3(glm::mix(min, max, corner), 0), color, glm::mix(uvMin, uvMax, corner), {}, edge});
    }
    AddTriangle(first, first + 1, first + 2);
    AddTriangle(first, first + 2, first + 3);
}

}  // namespace Engine
