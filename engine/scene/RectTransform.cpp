/*
 * Computes a rectangle's size and position from its anchors, pivot and offsets relative to the
 * parent's rectangle. Setters that can affect the size queue the rectangle, and
 * `NotifyResizedRectangles` later tells the components of those whose size really changed, then
 * goes on to the children.
 */
#include "engine/scene/RectTransform.h"

#include "engine/scene/GameObject.h"

#include <vector>

namespace Engine {
namespace {

std::vector<Ref<RectTransform>> resized;

// Without a parent rectangle this is 0, so the anchors add nothing and `sizeDelta` is the whole
// size.
glm::vec2 ParentSize(const RectTransform& rectangle) {
    const auto* parent = rectangle.GetGameObject().Parent();
    return parent && parent->GetRect() ? parent->GetRect()->Size() : glm::vec2(0);
}

}  // namespace

void RectTransform::SetAnchors(glm::vec2 min, glm::vec2 max) {
    anchorMin = min;
    anchorMax = max;
    MarkResized();
}

void RectTransform::SetPivot(glm::vec2 value) {
    pivot = value;
    MarkResized();
}

void RectTransform::SetAnchoredPosition(glm::vec2 position) {
    if (anchoredPosition == position) return;
    anchoredPosition = position;
    MarkMoved();
}

void RectTransform::SetSizeDelta(glm::vec2 delta) {
    if (sizeDelta == delta) return;
    sizeDelta = delta;
    MarkResized();
}

glm::vec2 RectTransform::Size() const {
    if (anchorMin == anchorMax) return sizeDelta;
    // With anchors 0 and 1, a parent 300 wide and a delta of -20, the width is 280.
    return (anchorMax - anchorMin) * ParentSize(*this) + sizeDelta;
}

void RectTransform::SetSize(int axis, float size) {
    auto delta = sizeDelta;
    delta[axis] = size - (anchorMax[axis] - anchorMin[axis]) * ParentSize(*this)[axis];
    SetSizeDelta(delta);
}

void RectTransform::SetSize(glm::vec2 size) { SetSizeDelta(size - (anchorMax - anchorMin) * ParentSize(*this)); }

void RectTransform::SetOffsets(glm::vec2 min, glm::vec2 max) {
    SetSizeDelta(max - min);
    // Offsets 10 and 110 with pivot 0.5 give size 100 and position 60. A later change of the pivot
    // would shift these edges.
    SetAnchoredPosition(min + (max - min) * pivot);
}

glm::vec2 RectTransform::Reference() const {
    const auto* parent = GetGameObject().Parent();
    if (!parent || !parent->GetRect()) return glm::vec2(0);
    const auto parentRectangle = parent->GetRect()->LocalRect();
    return parentRectangle.min + parentRectangle.size * (anchorMin + (anchorMax - anchorMin) * pivot);
}

glm::vec3 RectTransform::LocalPosition() const { return {Reference() + anchoredPosition, localPosition.z}; }

void RectTransform::SetLocalPosition(glm::vec3 position) {
    anchoredPosition = glm::vec2(position) - Reference();
    localPosition.z = position.z;
    MarkMoved();
}

void RectTransform::MarkResized() {
    // Comes before the check, since a rectangle that is already queued may still have moved.
    MarkMoved();
    if (isQueued) return;
    isQueued = true;
    resized.emplace_back(this);
}

void NotifyResizedRectangles() {
    const auto notify = [](const auto& self, RectTransform& rectangle) -> void {
        // Cleared before the hooks run, so that a hook that resizes this rectangle can queue it
        // again.
        rectangle.isQueued = false;
        const auto size = rectangle.Size();
        if (size == rectangle.notifiedSize) return;  // unchanged, so nothing below was resized by it
        rectangle.notifiedSize = size;
        auto& object = rectangle.GetGameObject();
        // Hooks may change the tree, so the children are noted beforehand, as references that are
        // checked again before use.
        std::vector<Ref<RectTransform>> below;
        for (const auto& child : object.Children()) {
            if (child->GetRect()) below.emplace_back(child->GetRect());
        }
        for (const auto& component : object.GetComponents<Component>()) {
            if (component && component->created) component->Call(&Component::OnRectangleChanged);
        }
        for (const auto& child : below) {
            if (child) self(self, *child);
        }
    };
    // Hooks can append to `resized` and so move its elements. Hence the loop goes by index, copies
    // each reference, and also reaches the new entries.
    for (std::size_t i = 0; i < resized.size(); ++i) {
        const auto rectangle = resized[i];
        if (rectangle && !rectangle->GetGameObject().IsCondemned()) notify(notify, *rectangle);
    }
    resized.clear();
}

}  // namespace Engine
