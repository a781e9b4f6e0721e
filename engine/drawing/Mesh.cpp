/*
 * Turns a mesh's parts into flat-shaded triangles and keeps them in memory and in a GL vertex
 * buffer. Build only checks the paints, takes a new version and drops earlier results; the facets
 * are made when vertices or bounds are first asked for, and the buffers at the first Bind.
 * MakeFacets sends the parts through one Builder, inked ones first, so that the outline's vertices
 * form one run from the start. Bind needs a current GL context.
 */
#include "engine/drawing/Mesh.h"

#include "engine/drawing/Batch.h"
#include "engine/drawing/Textures.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <map>
#include <numbers>
#include <stdexcept>
#include <tuple>
#include <utility>

#include <epoxy/gl.h>
#include <glm/gtc/quaternion.hpp>

namespace Engine {
namespace {

/// Builds the facets of one part after the other.
class Builder {
public:
    explicit Builder(std::vector<MeshVertex>& vertices) : vertices(vertices) {}

    // A sign takes precedence over an oval, an oval over a ball, and a ball over rings. `tones`
    // must not be empty; a single tone serves as dark, middle and light, as all three indices are
    // then 0. `lidBegin` starts at the part's first vertex, so an open body with a picture gets it
    // on all its facets.
    void Add(const MeshPart& part, const std::vector<glm::vec3>& tones) {
        partBegin = lidBegin = vertices.size();
        dark = PackColor({tones.front(), 1});
        middle = PackColor({tones[tones.size() / 2], 1});
        light = PackColor({tones.back(), 1});
        if (!part.sign.empty()) {
            AddSign(part, part.sign);
        } else if (part.oval.x > 0) {
            AddSign(part, Oval(part.oval));
        } else {
            AddLathe(part, part.ball > 0 ? BallRings(part) : part.rings);
        }
        // The picture is mapped from final positions, so the transform has to come first.
        ApplyTransform(part);
        if (part.picture) MapPictureToLid(part);
    }

    /// Vertices at the same position get the same outward direction, or the outline would tear.
    void ComputeOutlineDirections() {
        // Rounding to thousandths lets corners meet that differ by small calculation errors:
        // 0.12341 and 0.12338 both become 123.
        const auto key = [](glm::vec3 p) {
            const auto rounded = glm::round(p * 1000.0f);
            return std::tuple(rounded.x, rounded.y, rounded.z);
        };
        std::map<std::tuple<float, float, float>, glm::vec3> sums;
        for (const auto& vertex : vertices) sums[key(vertex.position)] += vertex.normal;
        for (auto& vertex : vertices) {
            const auto sum = sums[key(vertex.position)];
            const float length = glm::length(sum);
            // Opposite normals can cancel out, as on two facets back to back; such a vertex keeps
            // its own normal, since a sum near zero can't be normalised.
            vertex.outlineDirection = length > 1e-4f ? sum / length : vertex.normal;
        }
    }

private:
    // The rings run from the bottom to the top. The factor 0.98 ends them at 88.2 degrees instead
    // of 90, so a ball of radius 1 closes with small flat caps of radius 0.03.
    static std::vector<glm::vec4> BallRings(const MeshPart& part) {
        std::vector<glm::vec4> rings;
        for (int row = 0; row <= part.rows; ++row) {
            const float angle =
                (static_cast<float>(row) / static_cast<float>(part.rows) - 0.5f) * std::numbers::pi_v<float> * 0.98f;
            rings.emplace_back(part.ball * std::cos(angle), part.ball * std::sin(angle), 0, 0);
        }
        return rings;
    }

    static std::vector<glm::vec2> Oval(glm::vec2 size) {
        constexpr int Corners = 16;
        std::vector<glm::vec2> corners;
        for (int i = 0; i < Corners; ++i) {
            const float angle = static_cast<float>(i) / Corners * 2 * std::numbers::pi_v<float>;
            corners.push_back(size * glm::vec2(std::cos(angle), std::sin(angle)));
        }
        return corners;
    }

    // Goes from the front to the right, the order that AddLathe needs for facets that face
    // outwards. With 4 sides and a phase of 0.5, the first corner lies at 45 degrees and a flat
    // side faces the front.
    static std::vector<glm::vec2> Circle(int sides, float phase) {
        std::vector<glm::vec2> corners;
        for (int i = 0; i < sides; ++i) {
            const float angle =
                (static_cast<float>(i) + phase) / static_cast<float>(sides) * 2 * std::numbers::pi_v<float>;
            corners.emplace_back(std::sin(angle), std::cos(angle));
        }
        return corners;
    }

    void AddLathe(const MeshPart& part, const std::vector<glm::vec4>& rings) {
        const auto outline = part.outline.empty() ? Circle(std::max(part.sides, 3), part.phase) : part.outline;
        const int sides = static_cast<int>(outline.size());
        // The modulo makes the corner after the last one exactly the first, which closes the seam.
        const auto corner = [&](const glm::vec4& ring, int side) {
            const auto point = glm::vec2(ring.z, ring.w) + ring.x * outline[static_cast<std::size_t>(side % sides)];
            return glm::vec3(point.x, ring.y, point.y);
        };
        for (std::size_t row = 0; row + 1 < rings.size(); ++row) {
            for (int side = 0; side < sides; ++side) {
                AddFacet(
                    {corner(rings[row], side), corner(rings[row], side + 1), corner(rings[row + 1], side + 1),
                     corner(rings[row + 1], side)});
            }
        }
        if (part.open || rings.empty()) return;
        // Bottom and lid are fans around their middle. With longer and thinner triangles, the outline would turn over
        // when seen nearly from the side.
        const auto middle = [](const glm::vec4& ring) { return glm::vec3(ring.z, ring.y, ring.w); };
        std::vector<glm::vec3> bottom{middle(rings.front())}, lid{middle(rings.back())};
        for (int side = 0; side < sides; ++side) {
            // The bottom takes the corners in reverse, so that its normal points down while the
            // lid's points up.
            bottom.push_back(corner(rings.front(), sides - side));
            lid.push_back(corner(rings.back(), side));
        }
        // Repeating the first rim corner adds the fan's closing triangle: 14 sides give 16 points
        // and 14 triangles.
        bottom.push_back(bottom[1]);
        lid.push_back(lid[1]);
        AddFacet(bottom);
        lidBegin = vertices.size();
        AddFacet(lid);
    }

    /// The picture is aligned with the mesh's axes, however the part is turned.
    void MapPictureToLid(const MeshPart& part) {
        // Without a size of its own, the picture is as wide and high as the last ring's diameter:
        // for radius 2 and scale 1 that is 4, so offsets from -2 to 2 become 0 to 1.
        const auto size = part.pictureSize.x > 0 ? part.pictureSize : glm::vec2(2 * part.rings.back().x * part.scale.x);
        for (auto i = lidBegin; i < vertices.size(); ++i) {
            const auto offset = vertices[i].position - part.position;
            vertices[i].uv = glm::vec2(offset.x, offset.z) / size + 0.5f;
        }
    }

    void AddSign(const MeshPart& part, const std::vector<glm::vec2>& sign) {
        // The tilt is applied first, then the turn to the side. It is negated because a positive
        // angle about x would move the front downwards. The sign stays flat, on a plane at the
        // ball's radius from its centre.
        const auto rotation = glm::angleAxis(glm::radians(part.wrap.x), glm::vec3(0, 1, 0)) *
                              glm::angleAxis(glm::radians(-part.wrap.y), glm::vec3(1, 0, 0));
        std::vector<glm::vec3> corners;
        for (const auto point : sign) corners.push_back(rotation * glm::vec3(point, part.ball));
        AddFacet(corners);
    }

    // Corners have to run counterclockwise as seen from outside, or the normal points inwards. The
    // triangles form a fan, so the whole facet must be visible from its first corner.
    void AddFacet(const std::vector<glm::vec3>& corners) {
        glm::vec3 normal(0);  // Newell's method, as corners may coincide
        for (std::size_t i = 0; i < corners.size(); ++i) {
            const auto p = corners[i], q = corners[(i + 1) % corners.size()];
            normal += glm::vec3((p.y - q.y) * (p.z + q.z), (p.z - q.z) * (p.x + q.x), (p.x - q.x) * (p.y + q.y));
        }
        const float length = glm::length(normal);
        // The length is twice the facet's area; a facet without area has no direction and is left
        // out.
        if (length < 1e-9f) return;
        normal /= length;
        for (std::size_t i = 1; i + 1 < corners.size(); ++i) {
            // Where a ring has radius 0, two corners of a side facet coincide. At a cone's tip the
            // last two do, so the first triangle is kept and the second, which has no area, is
            // skipped.
            if (corners[0] == corners[i] || corners[i] == corners[i + 1]) continue;
            for (const auto position : {corners[0], corners[i], corners[i + 1]}) {
                vertices.push_back(
                    {.position = position, .normal = normal, .dark = dark, .middle = middle, .light = light});
            }
        }
    }

    void ApplyTransform(const MeshPart& part) {
        const auto angles = glm::radians(part.rotation);
        // The rightmost factor acts first: the part is turned about z, then x, then y.
        const auto rotation = glm::angleAxis(angles.y, glm::vec3(0, 1, 0)) *
                              glm::angleAxis(angles.x, glm::vec3(1, 0, 0)) *
                              glm::angleAxis(angles.z, glm::vec3(0, 0, 1));
        for (auto i = partBegin; i < vertices.size(); ++i) {
            auto& vertex = vertices[i];
            vertex.position = rotation * (vertex.position * part.scale) + part.position;
            // Normals are divided by the scale to stay at right angles to stretched facets: with
            // scale (2, 1, 1), a slope's (1, 1, 0) becomes (0.5, 1, 0) before normalising. No
            // component of the scale may be 0.
            vertex.normal = rotation * glm::normalize(vertex.normal / part.scale);
        }
    }

    std::vector<MeshVertex>& vertices;
    std::size_t partBegin = 0, lidBegin = 0;
    std::uint32_t dark = 0, middle = 0, light = 0;
};

}  // namespace

Mesh::~Mesh() { FreeGpuBuffers(); }

void Mesh::FreeGpuBuffers() {
    if (vertexArray && Textures::IsReady()) {
        glDeleteVertexArrays(1, &vertexArray);
        glDeleteBuffers(1, &vertexBuffer);
    }
    // The names are forgotten even if nothing was deleted, so the next Bind makes new buffers.
    vertexArray = vertexBuffer = 0;
}

// This mesh's own paints win over those of its shape, and an empty list counts as missing. The
// pointer refers into a mesh's paints, so use it before they change.
const std::vector<glm::vec3>* Mesh::FindPaint(const std::string& name) const {
    const auto* found = paints.TryGet(name);
    if (found && !found->empty()) return found;
    return shape ? shape->FindPaint(name) : nullptr;
}

std::vector<glm::vec3> Mesh::TonesOf(const MeshPart& part) const {
    if (part.paint.empty()) return {part.dark, part.middle, part.light};
    if (const auto* paint = FindPaint(part.paint)) return *paint;
    throw std::runtime_error("a part has an unknown paint: \"" + part.paint + "\"");
}

void Mesh::Build() {
    // One counter serves all meshes, so two of them don't share a version; 0 remains for a mesh
    // that was not built yet.
    static std::uint32_t versions = 0;
    // Checking comes first, so that an exception leaves the old version, facets and buffers as
    // they were.
    for (const auto& part : AllParts()) TonesOf(part);  // throws at once if a paint is unknown
    version = ++versions;
    facets.reset();
    FreeGpuBuffers();
}

Mesh::Facets Mesh::MakeFacets() const {
    Facets result;
    auto& [vertices, inkedVertexCount, low, high] = result;
    Builder builder(vertices);
    // Signs and ovals get no outline, whatever their `inked` says.
    const auto isInked = [](const MeshPart& part) { return part.inked && part.sign.empty() && part.oval.x <= 0; };
    for (const auto& part : AllParts()) {
        if (isInked(part)) builder.Add(part, TonesOf(part));
    }
    // Has to run before the other parts are added: their normals would bend the outline, and they
    // need no direction themselves.
    builder.ComputeOutlineDirections();
    inkedVertexCount = static_cast<int>(vertices.size());
    for (const auto& part : AllParts()) {
        if (!isInked(part)) builder.Add(part, TonesOf(part));
    }
    // Starting from a real vertex keeps the origin out of the box when the mesh lies away from it.
    low = high = vertices.empty() ? glm::vec3(0) : vertices.front().position;
    for (const auto& vertex : vertices) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    return result;
}

void Mesh::Bind() const {
    if (vertexArray) {
        glBindVertexArray(vertexArray);
        return;
    }
    const auto& vertices = Vertices();
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(1, &vertexBuffer);
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(
        GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(MeshVertex)), vertices.data(),
        GL_STATIC_DRAW);
    // Colour bytes are normalised, so 255 arrives in the shader as 1. The vertex array remembers
    // these settings, which is why later calls only bind it.
    const auto attribute = [](GLuint location, GLint count, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(
            location, count, type, type == GL_UNSIGNED_BYTE, sizeof(MeshVertex), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, offsetof(MeshVertex, position));
    attribute(1, 3, GL_FLOAT, offsetof(MeshVertex, normal));
    attribute(2, 3, GL_FLOAT, offsetof(MeshVertex, outlineDirection));
    attribute(3, 2, GL_FLOAT, offsetof(MeshVertex, uv));
    attribute(4, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, dark));
    attribute(5, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, middle));
    attribute(6, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, light));
}

}  // namespace Engine
