#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "engine/values/OrderedMap.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// A part of a mesh: a body turned as on a lathe, a ball, or a flat sign on a ball's surface. Angles are in degrees.
struct MeshPart {
    // Colours in the shade, lit from the side and in the light; `paint` names one of the mesh's paints instead.
    glm::vec3 dark{0.5f}, middle{0.8f}, light{1};
    std::string paint;
    bool inked = true;  // gets an outline; false for parts that are lines themselves

    std::vector<glm::vec4> rings;  // from the bottom up: radius, height, and the middle's shift right and forward
    // A cross-section in place of a circle of radius 1, as distances to the right and to the front. The corners go from
    // the front to the right, and all have to be visible from the middle.
    std::vector<glm::vec2> outline;
    int sides = 14;
    float phase = 0.5f;        // how far the first corner is turned away from the front, in sides
    bool open = false;         // without a bottom and a lid
    bool picture = false;      // the lid shows the renderer's picture
    glm::vec2 pictureSize{0};  // as wide as the lid if unset

    float ball = 0;  // radius
    int rows = 8;

    std::vector<glm::vec2> sign;  // corners of the sign
    glm::vec2 oval{0};            // half the width and height of an oval sign
    glm::vec2 wrap{0};            // position of the sign on the ball: degrees to the right and up

    glm::vec3 scale{1};
    glm::vec3 rotation{0};
    glm::vec3 position{0};
};
BOOST_DESCRIBE_STRUCT(
    MeshPart, (),
    (dark, middle, light, paint, inked, rings, outline, sides, phase, open, picture, pictureSize, ball, rows, sign,
     oval, wrap, scale, rotation, position))

struct MeshVertex {
    glm::vec3 position{0};
    glm::vec3 normal{0, 1, 0};
    glm::vec3 outlineDirection{0};  // in which the outline grows
    glm::vec2 uv{-1};               // below 0 without a picture
    std::uint32_t dark = 0, middle = 0, light = 0;
};

/// A solid body of flat facets, described by a list of parts.
class Mesh final : public Asset {
public:
    ~Mesh() override;

    OptionalRef<Mesh> shape;  // the mesh whose parts are used, in this one's paints
    std::vector<MeshPart> parts;
    /// Three tones by name, from the shade to the light; a single one is used for all three.
    OrderedMap<std::string, std::vector<glm::vec3>> paints;

    const std::vector<MeshVertex>& Vertices() const { return GetFacets().vertices; }
    /// Call this after changing the parts. The facets are built when they are first needed.
    void Build();

    // Corners of the bounding box.
    glm::vec3 BoundsMin() const { return GetFacets().low; }
    glm::vec3 BoundsMax() const { return GetFacets().high; }
    /// Different after every `Build`, and for every mesh.
    std::uint32_t Version() const { return version; }

    // For drawing: `Bind` binds the vertex array; three vertices make a triangle.
    void Bind() const;
    int VertexCount() const { return static_cast<int>(Vertices().size()); }
    /// The number of vertices, from the first on, that the outline is made of.
    int InkedVertexCount() const { return GetFacets().inkedVertexCount; }

protected:
    void OnLoaded() override { Build(); }

private:
    struct Facets {
        std::vector<MeshVertex> vertices;
        int inkedVertexCount = 0;
        glm::vec3 low{0}, high{0};
    };

    const Facets& GetFacets() const {
        if (!facets) facets = MakeFacets();
        return *facets;
    }
    Facets MakeFacets() const;
    const std::vector<MeshPart>& AllParts() const { return shape ? shape->parts : parts; }
    const std::vector<glm::vec3>* FindPaint(const std::string& name) const;
    std::vector<glm::vec3> TonesOf(const MeshPart& part) const;
    void FreeGpuBuffers();

    mutable std::optional<Facets> facets;
    std::uint32_t version = 0;
    mutable unsigned vertexArray = 0, vertexBuffer = 0;

    BOOST_DESCRIBE_CLASS(Mesh, (Asset), (shape, parts, paints), (), ())
};

}  // namespace Engine
