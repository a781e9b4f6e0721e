#include "engine/drawing/MeshRenderer.h"

#include "engine/drawing/IsSeen.h"
#include "engine/drawing/Shader.h"
#include "engine/frame/Screen.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <tuple>
#include <vector>

#include <epoxy/gl.h>

namespace Engine {
namespace {

std::vector<Ref<MeshRenderer>> renderers;

const glm::vec3 FromUpperLeft = glm::normalize(glm::vec3(-0.55f, 0.75f, 0.62f));

struct Solid {
    const MeshRenderer* renderer;
    int order;
    bool isClear;
    float distance;
};

/// By their orders, and the nearest first, so that nothing is painted only to be hidden. What can be seen through comes
/// after what lies behind it.
std::span<const Solid> FindSolids(const Camera& camera, std::uint32_t layers) {
    static std::vector<Solid> solids;  // keeps its room from frame to frame
    solids.clear();
    const auto forward = camera.GetTransform().Rotation() * glm::vec3(0, 0, -1);
    for (const auto& renderer : renderers) {
        if (!IsSeen(renderer) || !(layers >> renderer->Layer() & 1)) continue;
        const float distance = glm::dot(renderer->GetTransform().Position(), forward);
        solids.push_back({renderer.Get(), renderer->Order(), renderer->Alpha() < 1, distance});
    }
    std::ranges::sort(
        solids, {}, [](const Solid& solid) { return std::tuple(solid.order, solid.isClear, solid.distance); });
    return solids;
}

void DrawOrder(std::span<const Solid> solids, const Camera& camera) {
    for (const auto& solid : solids) solid.renderer->DrawFacets(camera);
    glCullFace(GL_FRONT);
    for (const auto& solid : solids) solid.renderer->DrawInk(camera);
    glCullFace(GL_BACK);
}

/// A mirrored object shows its backs as fronts.
void DrawCorners(const Mesh& mesh, int count, const glm::mat4& toWorld) {
    glFrontFace(glm::determinant(glm::mat3(toWorld)) < 0 ? GL_CW : GL_CCW);
    mesh.Bind();
    glDrawArrays(GL_TRIANGLES, 0, count);
    glFrontFace(GL_CCW);
}

}  // namespace

std::span<const Ref<MeshRenderer>> MeshRenderer::All() { return renderers; }

void MeshRenderer::OnParentChanged() { figure = GetGameObject().GetComponentInParent<Figure>(); }

void MeshRenderer::OnEnabled() {
    OnParentChanged();
    std::erase_if(renderers, [](const auto& renderer) { return !renderer; });
    renderers.emplace_back(this);
}

void MeshRenderer::OnDisabled() { std::erase(renderers, Ref<MeshRenderer>(this)); }

float MeshRenderer::Alpha() const { return color.a * (figure ? figure->GetColor().a : 1); }

void MeshRenderer::DrawInk(const Camera& camera) const {
    const float width = figure ? figure->Outline() : outline;
    const float alpha = Alpha();
    if (!mesh || width <= 0 || alpha <= 0) return;
    const auto toClip = camera.ToClip();
    auto& shader = Shader::Find("ink");
    shader.Use();
    shader.Set("toWorld", GetTransform().LocalToWorld());
    shader.Set("toClip", toClip);
    shader.Set("width", 2.0f * width * Screen::Scale() / Screen::WindowSize());
    const float unit = glm::length(glm::vec3(toClip[0][2], toClip[1][2], toClip[2][2]));
    shader.Set("behind", unit * (figure ? figure->OutlineDepth() : outlineDepth));
    shader.Set("ink", glm::vec4(glm::vec3(ink), ink.a * alpha));
    DrawCorners(*mesh, mesh->InkedCornerCount(), GetTransform().LocalToWorld());
}

void MeshRenderer::DrawFacets(const Camera& camera) const {
    auto tint = color * (figure ? figure->GetColor() : glm::vec4(1));
    if (!mesh || tint.a <= 0) return;
    if (!globalTint.empty()) tint *= glm::vec4(glm::vec3(Shader::Global(globalTint, glm::vec4(1)).x), 1);
    auto& shader = Shader::Find("mesh");
    shader.Use();
    shader.Set("toWorld", GetTransform().LocalToWorld());
    shader.Set("toClip", camera.ToClip());
    shader.Set("lightDirection", figure ? camera.GetTransform().Rotation() * FromUpperLeft : FromUpperLeft);
    shader.Set("tint", tint);
    shader.Set("overlay", figure && overlay.a <= 0 ? figure->Overlay() : overlay);
    shader.Set("greyness", greyness);
    shader.Set("picture", 0);
    const auto region = picture ? picture->Region(Screen::Scale() * 2) : TextureRegion();
    shader.Set("uvMin", region.uvMin);
    shader.Set("uvSize", region.uvMax - region.uvMin);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(region.texture));
    DrawCorners(*mesh, mesh->CornerCount(), GetTransform().LocalToWorld());
}

void DrawSolids(const Camera& camera, std::uint32_t layers) {
    const auto solids = FindSolids(camera, layers);
    double count = 1, number = 0;
    for (std::size_t i = 1; i < solids.size(); ++i) count += solids[i].order != solids[i - 1].order;
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glClear(GL_DEPTH_BUFFER_BIT);
    for (auto first = solids.begin(); first != solids.end(); ++number) {
        const auto end = std::find_if(first, solids.end(), [&](const Solid& one) { return one.order != first->order; });
        // Each order has its own share of the depth, nearer than those below it.
        glDepthRange(1 - (number + 1) / count, 1 - number / count);
        DrawOrder({first, end}, camera);
        first = end;
    }
    glDepthRange(0, 1);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
}

}  // namespace Engine
