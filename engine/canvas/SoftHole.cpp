#include "engine/canvas/SoftHole.h"

#include "engine/drawing/FrameChanges.h"
#include "engine/drawing/Shader.h"
#include "engine/drawing/ShouldDraw.h"
#include "engine/frame/Screen.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"

#include <algorithm>
#include <span>
#include <string>

namespace Engine {
namespace {

constexpr std::size_t MaxHoles = 8;  // as in Shaders/flat.glsl

std::vector<Ref<SoftHole>> holes;

}  // namespace

void SoftHole::OnEnabled() { holes.emplace_back(this); }
void SoftHole::OnDisabled() { std::erase(holes, this); }

std::vector<SoftHole::ShaderData> SoftHole::visibleHoles;

SoftHole::ShaderData SoftHole::GetShaderData() const {
    const auto& rectangle = GetRect();
    const auto area = rectangle.LocalRect();
    const auto scale = glm::vec2(rectangle.LossyScale());
    return {
        .middle = glm::vec2(rectangle.TransformPoint(glm::vec3(area.Center(), 0))),
        .halfSize = area.size * scale / 2.0f,
        .isRound = shape == HoleShape::Ellipse ? 1.0f : 0.0f,
        .softness = std::max(softness, 0.5f) * scale.x,
        .corner = corner * scale.x};
}

void SoftHole::UpdateShaders() {
    visibleHoles.clear();
    for (const auto& hole : holes) {
        if (ShouldDraw(hole) && visibleHoles.size() < MaxHoles) visibleHoles.push_back(hole->GetShaderData());
    }
    for (std::size_t i = 0; i < visibleHoles.size(); ++i) {
        const auto& [middle, halfSize, isRound, softness, corner, unused] = visibleHoles[i];
        const auto index = "[" + std::to_string(i) + "]";
        Shader::SetGlobalUntracked("holes" + index, {middle, halfSize});
        Shader::SetGlobalUntracked("holeEdges" + index, {isRound, softness, corner, unused});
    }
    Shader::SetGlobalUntracked("holeCount", glm::vec4(static_cast<float>(visibleHoles.size())));
}

void SoftHole::AddAllTo(FrameChanges& changes) {
    const auto toClip = 2.0f * Screen::Scale() / Screen::WindowSize();
    for (const auto& hole : visibleHoles) {
        const auto extent = hole.halfSize + hole.softness;
        changes.Add({(hole.middle - extent) * toClip, 2.0f * extent * toClip}, AppearanceHash(std::span(&hole, 1)));
    }
}

}  // namespace Engine
