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
Rect PlaceOf(const Mesh& mesh, const SolidLook& look, const glm::mat4& toClip) {
    const auto whole = toClip * look.toWorld;
    const auto middle = glm::vec2(whole * glm::vec4((mesh.Low() + mesh.High()) / 2.0f, 1));
    const auto half = (mesh.High() - mesh.Low()) / 2.0f;
    auto reach = look.inkWidth;
    for (int axis = 0; axis < 3; ++axis) reach += glm::abs(glm::vec2(whole[axis])) * half[axis];
    return {middle - reach, reach * 2.0f};
}

/// Mirroring an object turns its front faces into back faces.
void DrawCorners(const Mesh& mesh, int count, const glm::mat4& toWorld) {
    glFrontFace(glm::determinant(glm::mat3(toWorld)) < 0 ? GL_CW : GL_CCW);
    mesh.Bind();
    glDrawArrays(GL_TRIANGLES, 0, count);
    glFrontFace(GL_CCW);
}

void DrawFacets(const Mesh& mesh, const SolidLook& look, Shader& shader) {
    shader.Set("toWorld", look.toWorld);
    shader.Set("lightDirection", look.lightDirection);
    shader.Set("tint", look.tint);
    shader.Set("overlay", look.overlay);
    shader.Set("greyness", look.greyness);
    shader.Set("uvMin", look.picture.uvMin);
    shader.Set("uvSize", look.picture.uvMax - look.picture.uvMin);
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(look.picture.texture));
    DrawCorners(mesh, mesh.CornerCount(), look.toWorld);
}

void DrawInk(const Mesh& mesh, const SolidLook& look, Shader& shader) {
    if (look.ink.a <= 0) return;
    shader.Set("toWorld", look.toWorld);
    shader.Set("width", look.inkWidth);
    shader.Set("behind", look.inkBehind);
    shader.Set("ink", look.ink);
    DrawCorners(mesh, mesh.InkedCornerCount(), look.toWorld);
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
        const auto look = renderer->LookFor(camera, toClip);
        solids.push_back(
            {.mesh = &mesh,
             .layer = renderer->Layer(),
             .order = renderer->OrderFor(camera),
             .distance = glm::dot(renderer->GetTransform().Position(), forward),
             .look = look,
             .place = PlaceOf(mesh, look, toClip)});
    }
    sorted.clear();
    for (const auto& solid : solids) sorted.push_back(&solid);
    std::ranges::sort(sorted, {}, [](const Solid* solid) {
        const bool isTransparent = solid->look.tint.a < 1;
        return std::tuple(solid->order, isTransparent, isTransparent ? -solid->distance : solid->distance, solid);
    });
}

void Solids::AddTo(FrameChanges& changes) const {
    for (const auto* solid : sorted) {
        const auto looks = AppearanceHash(std::span(&solid->look, 1)) + static_cast<std::uint64_t>(solid->order);
        changes.Add(solid->place, looks);
    }
}

bool Solids::Meet(const Rect& part) const {
    return std::ranges::any_of(solids, [&](const Solid& solid) { return solid.place.Meets(part); });
}

void Solids::Draw(std::uint32_t layers, const Rect& part) const {
    std::vector<const Solid*> chosen;
    std::ranges::copy_if(
        sorted, std::back_inserter(chosen), [layers](const Solid* solid) { return layers >> solid->layer & 1; });
    double count = 1, number = 0;
    for (std::size_t i = 1; i < chosen.size(); ++i) count += chosen[i]->order != chosen[i - 1]->order;
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glClear(GL_DEPTH_BUFFER_BIT);
    for (auto first = chosen.begin(); first != chosen.end(); ++number) {
        const auto end =
            std::find_if(first, chosen.end(), [&](const Solid* one) { return one->order != (*first)->order; });
        // Each order has its own part of the depth range, nearer than those of lower orders.
        glDepthRange(1 - (number + 1) / count, 1 - number / count);
        DrawOrder({first, end}, part);
        first = end;
    }
    glDepthRange(0, 1);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
}

void Solids::DrawOrder(std::span<const Solid* const> alike, const Rect& part) const {
    auto& facets = Shader::Find("mesh");
    facets.Use();
    facets.Set("toClip", toClip);
    facets.Set("picture", 0);
    for (const auto* solid : alike) {
        if (solid->place.Meets(part)) DrawFacets(*solid->mesh, solid->look, facets);
    }
    glCullFace(GL_FRONT);
    auto& ink = Shader::Find("ink");
    ink.Use();
    ink.Set("toClip", toClip);
    for (const auto* solid : alike) {
        if (solid->place.Meets(part)) DrawInk(*solid->mesh, solid->look, ink);
    }
    glCullFace(GL_BACK);
}

}  // namespace Engine
