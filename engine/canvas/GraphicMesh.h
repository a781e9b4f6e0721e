#pragma once

#include "engine/drawing/Textures.h"

#include <cstdint>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

/// A corner of what a graphic draws. Places are in its rectangle's own space.
struct GraphicVertex {
    glm::vec3 position{0};
    glm::vec4 color{1};
    glm::vec2 uv0{0};  ///< on its picture, from the lower left to the upper right corner
    glm::vec2 uv1{0};  ///< free for effects
    float edge = 0;    ///< of words: where the letter's edge lies
};

/// What a graphic draws: triangles over a list of corners.
struct GraphicMesh {
    /// From its first triangle on, everything shows this picture.
    struct Part {
        std::size_t firstVertex;
        std::size_t firstIndex;
        TextureRegion region;
    };

    std::vector<GraphicVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Part> parts;

    void Clear();
    /// What is added from now on shows this picture; a white dot when nobody says so.
    void Show(const TextureRegion& region);
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
    /// An upright rectangle with the picture's place for two opposite corners.
    void AddQuad(glm::vec2 min, glm::vec2 max, glm::vec4 color, glm::vec2 uvMin, glm::vec2 uvMax, float edge = 0);
};

/// A component beside a graphic that rewrites its corners whenever they are built.
class IMeshEffect {
public:
    virtual void ModifyMesh(GraphicMesh& mesh) = 0;

protected:
    ~IMeshEffect() = default;
};

}  // namespace Engine
