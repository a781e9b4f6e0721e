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

constexpr std::size_t Most = 8;  // as in Shaders/flat.glsl

std::vector<Ref<SoftHole>> holes;

}  // namespace

void SoftHole::OnEnabled() { holes.emplace_back(this); }
void SoftHole::OnDisabled() { std::erase(holes, this); }

std::vector<SoftHole::Look> SoftHole::shown;

SoftHole::Look SoftHole::LookNow() const {
    const auto& rectangle = GetRect();
    const auto inside = rectangle.GetRectangle();
    const auto scale = glm::vec2(rectangle.LossyScale());
    return {
        .middle = glm::vec2(rectangle.TransformPoint(glm::vec3(inside.Center(), 0))),
        .halfSize = inside.size * scale / 2.0f,
        .isRound = shape == HoleShape::Ellipse ? 1.0f : 0.0f,
        .softness = std::max(softness, 0.5f) * scale.x,
        .corner = corner * scale.x};
}

void SoftHole::ShowAll() {
    shown.clear();
    for (const auto& hole : holes) {
        if (ShouldDraw(hole) && shown.size() < Most) shown.push_back(hole->LookNow());
    }
    for (std::size_t i = 0; i < shown.size(); ++i) {
        const auto& [middle, halfSize, isRound, softness, corner, unused] = shown[i];
        const auto number = "[" + std::to_string(i) + "]";
        Shader::SetGlobalUntracked("holes" + number, {middle, halfSize});
        Shader::SetGlobalUntracked("holeEdges" + number, {isRound, softness, corner, unused});
    }
    Shader::SetGlobalUntracked("holeCount", glm::vec4(static_cast<float>(shown.size())));
}

void SoftHole::AddAllTo(FrameChanges& changes) {
    const auto toClip = 2.0f * Screen::Scale() / Screen::WindowSize();
    for (const auto& hole : shown) {
        const auto reach = hole.halfSize + hole.softness;
        changes.Add({(hole.middle - reach) * toClip, 2.0f * reach * toClip}, AppearanceHash(std::span(&hole, 1)));
    }
}

}  // namespace Engine
