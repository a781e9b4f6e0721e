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

void MarkForRebuild(const RectTransform& rectangle) { LayoutQueue::Mark(const_cast<RectTransform&>(rectangle)); }

void RebuildNow(RectTransform& rectangle) { LayoutQueue::Rebuild(rectangle); }

LayoutSizes GetSizes(const RectTransform& rectangle, int axis) {
    LayoutSizes best;
    int priorities[3] = {-1000, -1000, -1000};
    const auto take = [](float& size, int& priority, float wish, int its) {
        if (wish < 0 || its < priority) return;
        size = its > priority ? wish : std::max(size, wish);
        priority = its;
    };
    for (const auto& component : rectangle.GetGameObject().Components()) {
        const auto* element =
            component->IsActiveAndEnabled() ? dynamic_cast<const ILayoutElement*>(component.Get()) : nullptr;
        if (!element) continue;
        const auto wish = element->GetLayoutSizes(axis);
        const int priority = element->LayoutPriority();
        take(best.min, priorities[0], wish.min, priority);
        take(best.preferred, priorities[1], wish.preferred, priority);
        take(best.flexible, priorities[2], wish.flexible, priority);
    }
    best.min = std::max(best.min, 0.0f);
    return {best.min, std::max(best.min, best.preferred), std::max(best.flexible, 0.0f)};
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
