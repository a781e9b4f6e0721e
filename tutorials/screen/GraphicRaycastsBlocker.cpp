#include "tutorials/screen/GraphicRaycastsBlocker.h"

#include "engine/canvas/CanvasSearch.h"

#include <algorithm>

namespace Tutorials {

namespace {

using Engine::Rect;

Rect CenterSizeToRect(glm::vec2 center, glm::vec2 size) { return {center - size * 0.5f, size}; }

bool HitsEllipse(const Rect& hole, glm::vec2 point) {
    const auto radii = hole.size * 0.5f;
    const auto offset = hole.min + radii - point;
    const auto squares = offset * offset / (radii * radii);
    return squares.x + squares.y <= 1;  // false for an ellipse of zero size
}

void RemoveFirst(std::vector<Rect>& holes, const Rect& hole) {
    const auto found = std::ranges::find(holes, hole);
    if (found != holes.end()) holes.erase(found);
}

}  // namespace

bool GraphicRaycastsBlocker::Raycast(glm::vec2 screenPoint) const {
    if (ignoreHoles) return true;
    const auto point = Engine::ScreenToLocal(GetRect(), screenPoint);
    return !point || !HitInAnyHoles(*point);
}

bool GraphicRaycastsBlocker::HitInAnyHoles(glm::vec2 point) const {
    return std::ranges::any_of(rectHoles, [&](const Rect& hole) { return hole.Contains(point); }) ||
           std::ranges::any_of(ellipseHoles, [&](const Rect& hole) { return HitsEllipse(hole, point); });
}

Rect GraphicRaycastsBlocker::AddLocalHoleRect(glm::vec2 center, glm::vec2 size) {
    return rectHoles.emplace_back(CenterSizeToRect(center, size));
}
Rect GraphicRaycastsBlocker::AddLocalHoleEllipse(glm::vec2 center, glm::vec2 size) {
    return ellipseHoles.emplace_back(CenterSizeToRect(center, size));
}
void GraphicRaycastsBlocker::AddWorldHoleRect(glm::vec3 center, glm::vec2 size) {
    AddLocalHoleRect(WorldCenterSizeToLocalRect(center, size));
}
void GraphicRaycastsBlocker::AddWorldHoleEllipse(glm::vec3 center, glm::vec2 size) {
    AddLocalHoleEllipse(WorldCenterSizeToLocalRect(center, size));
}

Rect GraphicRaycastsBlocker::WorldCenterSizeToLocalRect(glm::vec3 center, glm::vec2 size) const {
    const auto scale = glm::vec2(GetRect().LossyScale());
    const auto safeScale = glm::vec2(scale.x != 0 ? scale.x : 1, scale.y != 0 ? scale.y : 1);
    const auto point = Engine::CanvasToLocal(GetRect(), glm::vec2(center));
    return CenterSizeToRect(point.value_or(glm::vec2(0)), size / safeScale);
}

void GraphicRaycastsBlocker::ClearHole(const Rect& hole) {
    RemoveFirst(ellipseHoles, hole);
    RemoveFirst(rectHoles, hole);
}

void GraphicRaycastsBlocker::ClearAllHoles() {
    ellipseHoles.clear();
    rectHoles.clear();
}

bool GraphicRaycastsBlocker::IsExpectedPress(glm::vec2 screenPoint) const {
    constexpr float Margin = 40;  // so that a hole of zero size can be hit, too
    const auto point = Engine::ScreenToLocal(GetRect(), screenPoint);
    bool isAnyVisible = false;
    for (const auto* holes : {&rectHoles, &ellipseHoles}) {
        for (const auto& hole : *holes) {
            if (!hole.Intersects(GetRect().LocalRect())) continue;
            isAnyVisible = true;
            if (point && Rect{hole.min - Margin, hole.size + Margin * 2}.Contains(*point)) return true;
        }
    }
    return !isAnyVisible;
}

}  // namespace Tutorials
