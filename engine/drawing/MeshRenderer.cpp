#include "engine/drawing/MeshRenderer.h"

#include "engine/drawing/Shader.h"
#include "engine/frame/Screen.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <utility>
#include <vector>

#include <epoxy/gl.h>

namespace Engine {
namespace {

std::vector<Ref<MeshRenderer>> renderers;

const glm::vec3 FromUpperLeft = glm::normalize(glm::vec3(-0.55f, 0.75f, 0.62f));

}  // namespace

std::span<const Ref<MeshRenderer>> MeshRenderer::All() { return renderers; }

void MeshRenderer::OnEnabled() {
    std::erase_if(renderers, [](const auto& renderer) { return !renderer; });
    renderers.insert(std::ranges::upper_bound(renderers, order, {}, &MeshRenderer::Order), Ref<MeshRenderer>(this));
}

void MeshRenderer::OnDisabled() { std::erase(renderers, Ref<MeshRenderer>(this)); }

void MeshRenderer::SetOrder(int value) {
    if (std::exchange(order, value) == value || !IsActiveAndEnabled()) return;
    OnDisabled();
    OnEnabled();
}

void MeshRenderer::DrawInk(const glm::mat4& toClip) const {
    if (!mesh || outline <= 0 || color.a <= 0) return;
    auto& shader = Shader::Find("ink");
    shader.Use();
    shader.Set("toWorld", GetTransform().LocalToWorld());
    shader.Set("toClip", toClip);
    shader.Set("width", 2.0f * outline * Screen::Scale() / Screen::WindowSize());
    shader.Set("behind", outlineDepth * glm::length(glm::vec3(toClip[0][2], toClip[1][2], toClip[2][2])));
    shader.Set("ink", glm::vec4(glm::vec3(ink), ink.a * color.a));
    mesh->Bind();
    glDrawArrays(GL_TRIANGLES, 0, mesh->CornerCount());
}

void MeshRenderer::DrawFacets(const glm::mat4& toClip) const {
    if (!mesh || color.a <= 0) return;
    auto& shader = Shader::Find("mesh");
    shader.Use();
    shader.Set("toWorld", GetTransform().LocalToWorld());
    shader.Set("toClip", toClip);
    shader.Set("lightDirection", FromUpperLeft);
    const float shade = globalTint.empty() ? 1 : Shader::Global(globalTint, glm::vec4(1)).x;
    shader.Set("tint", color * glm::vec4(glm::vec3(shade), 1));
    shader.Set("overlay", overlay);
    shader.Set("greyness", greyness);
    shader.Set("picture", 0);
    const auto region = picture ? picture->Region(Screen::Scale() * 2) : TextureRegion();
    shader.Set("uvMin", region.uvMin);
    shader.Set("uvSize", region.uvMax - region.uvMin);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(region.texture));
    mesh->Bind();
    glDrawArrays(GL_TRIANGLES, 0, mesh->CornerCount());
}

}  // namespace Engine
