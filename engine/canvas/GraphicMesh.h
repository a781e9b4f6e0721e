#pragma once

#include "engine/drawing/Textures.h"

#include <cstdint>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

/// A vertex of a graphic, in the space of its rectangle.
struct GraphicVertex {
    glm::vec3 position{0};
    glm::vec4 color{1};
    glm::vec2 uv0{0};  ///< on the picture: (0, 0) is the lower left, (1, 1) the upper right
    glm::vec2 uv1{0};  ///< free for effects
    float edge = 0;    ///< text only: the letter's edge in its distance field, from 0 to 1
};

/// The triangles that a graphic draws.
struct GraphicMesh {
    /// The triangles from `firstIndex` up to the next part, which all show the same picture.
    struct Part {
        std::size_t firstVertex;
        std::size_t firstIndex;
        TextureRegion region;
    };

    std::vector<GraphicVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Part> parts;

    void Clear();
    /// Sets the picture for everything that is added from now on. Without one, it is plain white.
    void SetTexture(const TextureRegion& region);
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
    /// Adds an axis-aligned rectangle. `uvMin` and `uvMax` are the positions of `min` and `max` on the picture.
    void AddQuad(glm::vec2 min, glm::vec2 max, glm::vec4 color, glm::vec2 uvMin, glm::vec2 uvMax, float edge = 0);
};

/// A component that changes the mesh of the graphics on its object each time it is built.
class IMeshEffect {
public:
    virtual void ModifyMesh(GraphicMesh& mesh) = 0;

protected:
    ~IMeshEffect() = default;
};

}  // namespace Engine
