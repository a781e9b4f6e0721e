#pragma once

#include "engine/assets/Asset.h"

#include <array>
#include <cstdint>
#include <vector>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// A turned piece, as from a lathe: rings from the bottom to the top, joined by flat facets.
struct MeshPart {
    std::vector<glm::vec4> rings;  // radius, height, and how far its middle is moved to the side and to the front
    float ball = 0;                // a ball of this radius instead of rings
    int sides = 14;
    int rows = 8;  // of a ball
    glm::vec3 scale{1};
    glm::vec3 rotation{0};
    glm::vec3 position{0};
    std::array<glm::vec3, 3> Tones() const { return {dark, middle, light}; }
    glm::vec3 dark{0.5f}, middle{0.8f}, light{1};
    bool open = false;     // without a bottom and a lid
    bool picture = false;  // its lid shows the renderer's picture
    /// A flat sign instead (an eye, a mouth): its corners, wrapped onto a ball at these degrees across and up.
    std::vector<glm::vec2> sign;
    glm::vec2 wrap{0};
};
BOOST_DESCRIBE_STRUCT(
    MeshPart, (), (rings, ball, sides, rows, scale, rotation, position, dark, middle, light, open, picture, sign, wrap))

struct MeshVertex {
    glm::vec3 position{0};
    glm::vec3 normal{0, 1, 0};
    glm::vec3 outward{0};  // where an outline grows to
    glm::vec2 uv{-1};      // below 0 without a picture
    std::uint32_t dark = 0, middle = 0, light = 0;
};

/// A solid thing of flat facets in few tones, from a file of parts.
class Mesh final : public Asset {
public:
    ~Mesh() override;

    std::vector<MeshPart> parts;

    const std::vector<MeshVertex>& Vertices() const { return vertices; }
    /// Works the facets out anew after its parts were changed by code.
    void Build();

    // For drawing: binds it; three corners a facet.
    void Bind() const;
    int CornerCount() const { return static_cast<int>(vertices.size()); }

protected:
    void OnLoaded() override { Build(); }

private:
    std::vector<MeshVertex> vertices;
    mutable unsigned layout = 0, buffer = 0;

    BOOST_DESCRIBE_CLASS(Mesh, (Asset), (parts), (), ())
};

}  // namespace Engine
