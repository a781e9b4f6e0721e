#include "engine/drawing/Solids.h"

#include "engine/drawing/Camera.h"
#include "engine/drawing/FrameChanges.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/Shader.h"
#include "engine/drawing/ShouldDraw.h"

#include <algorithm>
#include <iterator>
#include <tuple>

#include <epoxy/gl.h>

namespace Engine {
namespace {

/// Returns the bounds of a mesh with its outline, in clip space.
Rect BoundsOf(const Mesh& mesh, const SolidUniforms& uniforms, const glm::mat4& toClip) {
    const auto localToClip = toClip * uniforms.toWorld;
    const auto center = glm::vec2(localToClip * glm::vec4((mesh.BoundsMin() + mesh.BoundsMax()) / 2.0f, 1));
    const auto halfSize = (mesh.BoundsMax() - mesh.BoundsMin()) / 2.0f;
    auto extent = uniforms.inkWidth;
    for (int axis = 0; axis < 3; ++axis) extent += glm::abs(glm::vec2(localToClip[axis])) * halfSize[axis];
    return {center - extent, extent * 2.0f};
}

/// Mirroring an object turns its front faces into back faces.
void DrawTriangles(const Mesh& mesh, int count, const glm::mat4& toWorld) {
    glFrontFace(glm::determinant(glm::mat3(toWorld)) < 0 ? GL_CW : GL_CCW);
    mesh.Bind();
    glDrawArrays(GL_TRIANGLES, 0, count);
    glFrontFace(GL_CCW);
}

void DrawFacets(const Mesh& mesh, const SolidUniforms& uniforms, Shader& shader) {
    shader.Set("toWorld", uniforms.toWorld);
    shader.Set("lightDirection", uniforms.lightDirection);
    shader.Set("tint", uniforms.tint);
    shader.Set("overlay", uniforms.overlay);
    shader.Set("greyness", uniforms.greyness);
    shader.Set("uvMin", uniforms.picture.uvMin);
    shader.Set("uvSize", uniforms.picture.uvMax - uniforms.picture.uvMin);
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(uniforms.picture.texture));
    DrawTriangles(mesh, mesh.VertexCount(), uniforms.toWorld);
}

void DrawOutline(const Mesh& mesh, const SolidUniforms& uniforms, Shader& shader) {
    if (uniforms.ink.a <= 0) return;
    shader.Set("toWorld", uniforms.toWorld);
    shader.Set("width", uniforms.inkWidth);
    shader.Set("behind", uniforms.inkDepth);
    shader.Set("ink", uniforms.ink);
    DrawTriangles(mesh, mesh.InkedVertexCount(), uniforms.toWorld);
}

}  // namespace

/// Sorts by order, then the nearest first, so that nothing is painted only to be hidden. Within an order, transparent
/// things come after all opaque ones, the farthest first, as they shine through the nearer ones.
void Solids::Gather(const Camera& camera) {
    solids.clear();
    toClip = camera.ToClip();
    const auto forward = camera.GetTransform().Rotation() * glm::vec3(0, 0, -1);
    for (const auto& renderer : MeshRenderer::All()) {
        if (!ShouldDraw(renderer) || !renderer->GetMesh() || renderer->Alpha() <= 0) continue;
        const auto& mesh = *renderer->GetMesh();
        const auto uniforms = renderer->UniformsFor(camera, toClip);
        solids.push_back(
            {.mesh = &mesh,
             .layer = renderer->Layer(),
             .order = renderer->OrderFor(camera),
             .distance = glm::dot(renderer->GetTransform().Position(), forward),
             .uniforms = uniforms,
             .bounds = BoundsOf(mesh, uniforms, toClip)});
    }
    sorted.clear();
    for (const auto& solid : solids) sorted.push_back(&solid);
    std::ranges::sort(sorted, {}, [](const Solid* solid) {
        const bool isTransparent = solid->uniforms.tint.a < 1;
        return std::tuple(solid->order, isTransparent, isTransparent ? -solid->distance : solid->distance, solid);
    });
}

void Solids::AddTo(FrameChanges& changes) const {
    for (const auto* solid : sorted) {
        const auto hash = AppearanceHash(std::span(&solid->uniforms, 1)) + static_cast<std::uint64_t>(solid->order);
        changes.Add(solid->bounds, hash);
    }
}

bool Solids::IsVisibleIn(const Rect& part) const {
    return std::ranges::any_of(solids, [&](const Solid& solid) { return solid.bounds.Intersects(part); });
}

void Solids::Draw(std::uint32_t layers, const Rect& part) const {
    std::vector<const Solid*> selected;
    std::ranges::copy_if(
        sorted, std::back_inserter(selected), [layers](const Solid* solid) { return layers >> solid->layer & 1; });
    double orderCount = 1, orderIndex = 0;
    for (std::size_t i = 1; i < selected.size(); ++i) orderCount += selected[i]->order != selected[i - 1]->order;
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glClear(GL_DEPTH_BUFFER_BIT);
    for (auto first = selected.begin(); first != selected.end(); ++orderIndex) {
        const auto end =
            std::find_if(first, selected.end(), [&](const Solid* one) { return one->order != (*first)->order; });
        // Each order has its own part of the depth range, nearer than those of lower orders.
        glDepthRange(1 - (orderIndex + 1) / orderCount, 1 - orderIndex / orderCount);
        DrawSameOrder({first, end}, part);
        first = end;
    }
    glDepthRange(0, 1);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
}

void Solids::DrawSameOrder(std::span<const Solid* const> group, const Rect& part) const {
    auto& facets = Shader::Find("mesh");
    facets.Use();
    facets.Set("toClip", toClip);
    facets.Set("picture", 0);
    for (const auto* solid : group) {
        if (solid->bounds.Intersects(part)) DrawFacets(*solid->mesh, solid->uniforms, facets);
    }
    glCullFace(GL_FRONT);
    auto& ink = Shader::Find("ink");
    ink.Use();
    ink.Set("toClip", toClip);
    for (const auto* solid : group) {
        if (solid->bounds.Intersects(part)) DrawOutline(*solid->mesh, solid->uniforms, ink);
    }
    glCullFace(GL_BACK);
}

}  // namespace Engine
