/*
 * Merges the sizes that one object's components ask for, selects the children that count in a
 * layout, and hands rebuild requests to `LayoutQueue`. Groups and fitters read the merged sizes
 * while they lay out, so an element's input for an axis has to be calculated before they are asked
 * for.
 */
#include "engine/canvas/Layout.h"

#include "engine/canvas/FindActiveComponent.h"
#include "engine/canvas/LayoutQueue.h"

#include <algorithm>

namespace Engine::Layout {
namespace {

bool IsInLayout(const GameObject& object) {
    return object.IsActive() && object.GetRect() && !AnyActiveComponent(object, &ILayoutIgnorer::IgnoresLayout);
}

}  // namespace

// The queue keeps the rectangle and changes it later, hence the cast.
void MarkForRebuild(const RectTransform& rectangle) { LayoutQueue::Mark(const_cast<RectTransform&>(rectangle)); }

void RebuildNow(RectTransform& rectangle) { LayoutQueue::Rebuild(rectangle); }

LayoutSizes GetSizes(const RectTransform& rectangle, int axis) {
    LayoutSizes result;
    // Each of the three sizes has its own priority, so an element can override one and leave the
    // others alone. With a preferred size of 80 at priority 0 and 50 at priority 1, the result is
    // 50; a minimum of -1 at priority 1 leaves the other minimum standing. Equal priorities take
    // the larger value.
    int priorities[3] = {-1000, -1000, -1000};
    const auto merge = [](float& size, int& priority, float value, int valuePriority) {
        if (value < 0 || valuePriority < priority) return;
        size = valuePriority > priority ? value : std::max(size, value);
        priority = valuePriority;
    };
    for (const auto& component : rectangle.GetGameObject().Components()) {
        const auto* element =
            component->IsActiveAndEnabled() ? dynamic_cast<const ILayoutElement*>(component.Get()) : nullptr;
        if (!element) continue;
        const auto sizes = element->GetLayoutSizes(axis);
        const int priority = element->LayoutPriority();
        merge(result.min, priorities[0], sizes.min, priority);
        merge(result.preferred, priorities[1], sizes.preferred, priority);
        merge(result.flexible, priorities[2], sizes.flexible, priority);
    }
    result.min = std::max(result.min, 0.0f);
    // The preferred size never falls below the minimum, which `LinearLayout` relies on when it
    // clamps.
    return {result.min, std::max(result.min, result.preferred), std::max(result.flexible, 0.0f)};
}

std::vector<Ref<RectTransform>> GetChildren(const RectTransform& rectangle) {
    std::vector<Ref<RectTransform>> children;
    for (const auto& child : rectangle.GetGameObject().Children()) {
        if (IsInLayout(*child)) children.emplace_back(child->GetRect());
    }
    return children;
}

void RebuildMarked() { LayoutQueue::Run(); }

}  // namespace Engine::Layout
