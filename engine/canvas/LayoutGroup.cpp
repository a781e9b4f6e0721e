/*
 * Holds what arranging components share: padding, alignment, the placing of a child, and a
 * signature that reveals unreported changes. While enabled, a group is registered with
 * `LayoutQueue`, which compares its signature with the one stored after the last layout and marks
 * the group if they differ. Setters mark the group directly.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/canvas/LayoutQueue.h"
#include "engine/scene/GameObject.h"

namespace Engine {

// The enum's order forms a grid of three columns and three rows, so it must not change.
// `MiddleRight` is 5: 5 % 3 = 2 gives 1 horizontally, 5 / 3 = 1 gives 0.5 vertically.
float AlignmentFactor(Alignment alignment, int axis) {
    const int index = static_cast<int>(alignment);
    return static_cast<float>(axis == 0 ? index % 3 : index / 3) / 2;
}

void LayoutGroup::SetPadding(Padding value) {
    padding = value;
    MarkForRebuild();
}

void LayoutGroup::SetChildAlignment(Alignment value) {
    childAlignment = value;
    MarkForRebuild();
}

void LayoutGroup::OnEnabled() {
    LayoutQueue::Register(*this);
    MarkForRebuild();
}

void LayoutGroup::OnDisabled() {
    LayoutQueue::Unregister(*this);
    MarkForRebuild();
}

void LayoutGroup::MarkForRebuild() { Layout::MarkForRebuild(GetRect()); }

float LayoutGroup::StartOffset(int axis, float contentSize) const {
    // In a width of 200 with 10 of padding on both sides, contents of 100 leave 80 free; centred,
    // they begin at 10 + 40 = 50. Contents that are too large make this negative and, unless
    // aligned to the beginning, stick out there too.
    const float freeSpace = GetRect().Size()[axis] - padding.Total(axis) - contentSize;
    return padding.Begin(axis) + freeSpace * AlignmentFactor(childAlignment, axis);
}

void LayoutGroup::PlaceChild(RectTransform& child, int axis, float distance, float scale) {
    PlaceChild(child, axis, distance, scale, child.Size()[axis]);
}

// Anchors children to the upper left corner, so that their positions read like those of a list.
void LayoutGroup::PlaceChild(RectTransform& child, int axis, float distance, float scale, float size) {
    const glm::vec2 corner(0, 1);
    if (child.AnchorMin()[axis] != corner[axis] || child.AnchorMax()[axis] != corner[axis]) {
        auto min = child.AnchorMin(), max = child.AnchorMax();
        min[axis] = max[axis] = corner[axis];
        child.SetAnchors(min, max);
    }
    child.SetSize(axis, size);
    auto position = child.AnchoredPosition();
    const float pivot = child.Pivot()[axis];
    // The position is that of the pivot, and y points up. A child 40 high with its pivot at 0.5,
    // placed 10 from the top, gets -10 - 20 = -30.
    position[axis] = axis == 0 ? distance + size * pivot * scale : -distance - size * (1 - pivot) * scale;
    child.SetAnchoredPosition(position);
}

/// Returns a hash of everything that the layout depends on but that changes without a call of `MarkForRebuild`.
std::size_t LayoutGroup::Signature() const {
    std::size_t result = 0;
    const auto add = [&](auto value) {
        // Each step mixes in the previous result, so the order counts and swapped children are
        // noticed.
        result = (result ^ std::hash<decltype(value)>()(value)) * 0x9e3779b97f4a7c15u + (result >> 29);
    };
    const auto& rectangle = GetRect();
    add(rectangle.Size().x);
    add(rectangle.Size().y);
    for (const auto& child : GetGameObject().Children()) {
        if (!child->IsActive() || !child->GetRect()) continue;
        add(child.Get());
        add(child->GetRect()->Size().x);
        add(child->GetRect()->Size().y);
        if (CountsScale()) add(child->GetRect()->LocalScale().x + child->GetRect()->LocalScale().y * 7);
    }
    return result;
}

}  // namespace Engine
