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

/// A piece of a mesh: turned as on a lathe, a ball, or a flat sign on a ball's skin. Angles are in degrees.
struct MeshPart {
    // In the shade, lit from the side, in the light; or the name of one of the mesh's paints.
    glm::vec3 dark{0.5f}, middle{0.8f}, light{1};
    std::string paint;
    bool inked = true;  // gets an outline; not what is one itself

    std::vector<glm::vec4> rings;  // from the bottom up: radius, height, and its middle's shift to the right and front
    // In place of a circle of radius 1: right and front, from the front to the right. Its middle sees every corner.
    std::vector<glm::vec2> outline;
    int sides = 14;
    float phase = 0.5f;        // by how many sides the first corner is turned away from the front
    bool open = false;         // without a bottom and a lid
    bool picture = false;      // the lid shows the renderer's picture
    glm::vec2 pictureSize{0};  // how large; it fits round the lid when unset

    float ball = 0;  // its radius
    int rows = 8;

    std::vector<glm::vec2> sign;  // its corners
    glm::vec2 oval{0};            // a sign of this shape
    glm::vec2 wrap{0};            // where on the ball: to the right and up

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
    glm::vec3 outward{0};  // where an outline grows to
    glm::vec2 uv{-1};      // below 0 without a picture
    std::uint32_t dark = 0, middle = 0, light = 0;
};

/// A solid thing of flat facets, from a file of parts.
class Mesh final : public Asset {
public:
    ~Mesh() override;

    OptionalRef<Mesh> shape;  // whose parts it takes, to paint them anew
    std::vector<MeshPart> parts;
    /// Three tones by name, from the shade to the light; one alone is for all three.
    OrderedMap<std::string, std::vector<glm::vec3>> paints;

    const std::vector<MeshVertex>& Vertices() const { return GetFacets().vertices; }
    /// After its parts were changed by code. The facets are worked out when somebody asks for them.
    void Build();

    // The corners of the box round it.
    glm::vec3 Low() const { return GetFacets().low; }
    glm::vec3 High() const { return GetFacets().high; }
    /// Another number after every `Build`, and for every mesh.
    std::uint32_t Version() const { return version; }

    // For drawing: binds it; three corners a facet.
    void Bind() const;
    int CornerCount() const { return static_cast<int>(Vertices().size()); }
    /// The first ones: those that make the outline.
    int InkedCornerCount() const { return GetFacets().inkedCount; }

protected:
    void OnLoaded() override { Build(); }

private:
    struct Facets {
        std::vector<MeshVertex> vertices;
        int inkedCount = 0;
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
    void TakeOffCard();

    mutable std::optional<Facets> facets;
    std::uint32_t version = 0;
    mutable unsigned layout = 0, buffer = 0;

    BOOST_DESCRIBE_CLASS(Mesh, (Asset), (shape, parts, paints), (), ())
};

}  // namespace Engine
