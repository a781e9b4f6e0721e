#include "engine/canvas/CanvasSearch.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/frame/Screen.h"

#include <cmath>
#include <ranges>

namespace Engine {

std::optional<glm::vec2> CanvasToLocal(const RectTransform& rectangle, glm::vec2 canvasPoint) {
    // Canvases are seen along z, so only x and y of the point on the rectangle have to match.
    const auto& world = rectangle.LocalToWorld();
    const glm::mat2 flat(world);
    const float determinant = glm::determinant(flat);
    if (std::abs(determinant) < 1e-9f) return {};
    return glm::inverse(flat) * (canvasPoint - glm::vec2(world[3]));
}

std::optional<glm::vec2> ScreenToLocal(const RectTransform& rectangle, glm::vec2 screenPoint) {
    return CanvasToLocal(rectangle, Screen::ToCanvas(screenPoint));
}

PointerHit HitTestCanvases(glm::vec2 screenPoint) {
    for (const auto& canvas : std::views::reverse(Canvas::All())) {
        if (canvas->GetGameObject().IsCondemned()) continue;
        for (const auto& [graphic, group, clip] : std::views::reverse(canvas->Contents().Items())) {
            if (!graphic->CatchesPointer()) continue;
            const auto point = ScreenToLocal(graphic->GetRect(), screenPoint);
            if (!point || !graphic->GetRect().LocalRect().Contains(*point) || !graphic->Raycast(screenPoint)) continue;
            return {&graphic->GetGameObject(), glm::vec3(Screen::ToCanvas(screenPoint), 0)};
        }
    }
    return {};
}

}  // namespace Engine
