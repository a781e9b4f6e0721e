#include "engine/canvas/SoftHole.h"

#include "engine/drawing/Shader.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"

#include <algorithm>
#include <string>
#include <vector>

namespace Engine {
namespace {

constexpr std::size_t Most = 8;  // the shader's number
std::vector<Ref<SoftHole>> holes;

}  // namespace

void SoftHole::OnEnabled() { holes.emplace_back(this); }
void SoftHole::OnDisabled() { std::erase(holes, this); }

void SoftHole::ShowAll() {
    static const auto names = [] {
        std::vector<std::pair<std::string, std::string>> made;
        for (std::size_t i = 0; i < Most; ++i) {
            const auto place = "[" + std::to_string(i) + "]";
            made.emplace_back("holes" + place, "holeEdges" + place);
        }
        return made;
    }();
    static std::size_t shown = 0;
    const auto count = std::min(holes.size(), Most);
    for (std::size_t i = 0; i < std::max(count, shown); ++i) {
        glm::vec4 place(0), edge(0);
        if (i < count && !holes[i]->GetGameObject().IsCondemned()) {
            const auto& hole = *holes[i];
            const auto& rectangle = hole.GetRect();
            const auto inside = rectangle.GetRectangle();
            const auto scale = glm::vec2(rectangle.LossyScale());
            const auto middle = glm::vec2(rectangle.TransformPoint(glm::vec3(inside.Center(), 0)));
            place = {middle, inside.size * scale / 2.0f};
            const bool isRound = hole.shape == HoleShape::Ellipse;
            edge = {isRound ? 1 : 0, std::max(hole.softness, 0.5f) * scale.x, hole.corner * scale.x, 0};
        }
        Shader::SetGlobal(names[i].first, place);
        Shader::SetGlobal(names[i].second, edge);
    }
    Shader::SetGlobal("holeCount", glm::vec4(static_cast<float>(count)));
    shown = count;
}

}  // namespace Engine
