#pragma once

#include <cstdint>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

/// A corner of what a graphic draws. Places are in its rectangle's own space.
struct GraphicVertex {
    glm::vec3 position{0};
    glm::vec4 color{1};
    glm::vec2 uv0{0};
    glm::vec2 uv1{0};
};

/// What a graphic draws: triangles over a list of corners.
struct GraphicMesh {
    std::vector<GraphicVertex> vertices;
    std::vector<std::uint32_t> indices;

    void Clear() {
        vertices.clear();
        indices.clear();
    }
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
    /// An upright rectangle with the texture's place for two opposite corners.
    void AddQuad(glm::vec2 min, glm::vec2 max, glm::vec4 color, glm::vec2 uvMin, glm::vec2 uvMax);
};

/// A component beside a graphic that rewrites its corners whenever they are built.
class IMeshEffect {
public:
    virtual void ModifyMesh(GraphicMesh& mesh) = 0;

protected:
    ~IMeshEffect() = default;
};

}  // namespace Engine
