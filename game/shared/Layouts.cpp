#include "game/shared/Layouts.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/GameObject.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace GameUtils {

using namespace Engine;

void ForceRebuildLayouts(const GameObject& parent) {
    const auto controllers = parent.GetComponentsInChildren<ILayoutController>();
    for (const auto& controller : controllers | std::views::reverse) {
        const auto component = controller.As<Component>();
        if (!component) continue;  // a rebuild has destroyed it
        if (auto* rectangle = component->GetGameObject().GetRect()) Layout::RebuildNow(*rectangle);
    }
}

glm::vec3 GetWorldCenter(const Engine::GameObject& element) {
    const auto& rectangle = *element.GetRect();
    return rectangle.TransformPoint({rectangle.LocalRect().Center(), 0});
}

bool IsLayoutIgnorer(const GameObject& object) {
    if (!object.IsActive()) return true;
    const auto ignorer = object.GetComponent<ILayoutIgnorer>();
    return ignorer && ignorer->IgnoresLayout();
}

int GetChildLayoutIgnorersCount(const GameObject& parent) {
    return static_cast<int>(
        std::ranges::count_if(parent.Children(), [](const auto& child) { return IsLayoutIgnorer(*child); }));
}

void SetSizeDeltaByInnerContent(const GridLayout& grid) {
    const auto& object = grid.GetGameObject();
    const float count = static_cast<float>(object.Children().size()) - GetChildLayoutIgnorersCount(object);
    const auto lines = [count](float length) { return length > 0 ? std::ceil(count / length) : 0; };
    glm::vec2 cells{static_cast<float>(grid.ConstraintCount())};
    switch (grid.GetConstraint()) {
        case GridConstraint::Flexible:
            cells.x = std::ceil(std::sqrt(count));
            cells.y = lines(cells.x);
            break;
        case GridConstraint::FixedColumnCount:
            cells.y = lines(cells.x);
            break;
        case GridConstraint::FixedRowCount:
            cells.x = lines(cells.y);
            break;
    }
    const auto& padding = grid.GetPadding();
    grid.GetRect().SetSizeDelta(
        grid.CellSize() * cells + grid.Spacing() * (cells - 1.0f) + glm::vec2(padding.Total(0), padding.Total(1)));
}

bool IsInteractableInHierarchy(const GameObject& go) {
    for (const auto* object = &go; object; object = object->Parent()) {
        for (const auto& group : object->GetComponents<CanvasGroup>()) {
            if (!group->IsEnabled()) continue;
            if (!group->IsInteractable() || group->Alpha() <= 0) return false;
            if (group->IgnoresParentGroups()) return true;
        }
    }
    return true;
}

}  // namespace GameUtils
