/*
 * Keeps the list of enabled mesh renderers and works out the order and the uniforms that each is
 * drawn with for a camera. The figure is looked up on enabling and whenever the parent changes; if
 * there is one, its outline settings replace the renderer's own and its colour is multiplied in.
 */
#include "engine/drawing/MeshRenderer.h"

#include "engine/drawing/Shader.h"
#include "engine/frame/Screen.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"

#include <vector>

namespace Engine {
namespace {

std::vector<Ref<MeshRenderer>> renderers;

const glm::vec3 FromUpperLeft = glm::normalize(glm::vec3(-0.55f, 0.75f, 0.62f));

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

int MeshRenderer::OrderFor(const Camera& camera) const {
    if (!figure || backOrder < 0) return order;
    const glm::vec3 z(0, 0, 1);  // figures look along z, cameras along -z
    const auto front = figure->GetTransform().Rotation() * z, toViewer = camera.GetTransform().Rotation() * z;
    // Facing the viewer gives a positive product, turning away a negative one; exactly sideways,
    // at 0, the normal order holds.
    return glm::dot(front, toViewer) < 0 ? backOrder : order;
}

SolidUniforms MeshRenderer::UniformsFor(const Camera& camera, const glm::mat4& toClip) const {
    const auto figureColor = figure ? figure->GetColor() : glm::vec4(1);
    const float brightness = globalTint.empty() ? 1 : Shader::Global(globalTint, glm::vec4(1)).x;
    const float width = figure ? figure->Outline() : outline;
    // These are the factors of x, y and z in clip depth, so their length is the most that depth
    // changes over one world unit.
    const float clipDepthPerUnit = glm::length(glm::vec3(toClip[0][2], toClip[1][2], toClip[2][2]));
    // Clip space is 2 wide, hence the factor in `inkWidth`: an outline of 6 at scale 1 in a window
    // of 1200 pixels gives 0.01. A figure's light turns with the camera and so keeps coming from
    // the viewer's upper left.
    return {
        .toWorld = GetTransform().LocalToWorld(),
        .tint = color * figureColor * glm::vec4(glm::vec3(brightness), 1),
        .overlay = figure && overlay.a <= 0 ? figure->Overlay() : overlay,
        .ink = glm::vec4(glm::vec3(ink), width > 0 ? ink.a * Alpha() : 0),
        .inkWidth = 2.0f * width * Screen::Scale() / Screen::WindowSize(),
        .inkDepth = clipDepthPerUnit * (figure ? figure->OutlineDepth() : outlineDepth),
        .greyness = greyness,
        .lightDirection = figure ? camera.GetTransform().Rotation() * FromUpperLeft : FromUpperLeft,
        .picture = picture ? picture->Region(Screen::Scale() * 2) : TextureRegion(),
        .mesh = mesh->Version()};
}

}  // namespace Engine
