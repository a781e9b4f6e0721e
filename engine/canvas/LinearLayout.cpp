#include "engine/canvas/LinearLayout.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void LinearLayout::SetSpacing(float value) {
    spacing = value;
    MarkForRebuild();
}

/// Returns the sizes that a child asks for, or its current size if the layout doesn't control it.
LayoutSizes LinearLayout::ChildSizes(const RectTransform& child, int axis) const {
    LayoutSizes wish;
    if (axis == 0 ? controlWidth : controlHeight) {
        wish = Layout::GetSizes(child, axis);
    } else {
        wish = {child.Size()[axis], child.Size()[axis], 0};
    }
    if (axis == 0 ? expandWidth : expandHeight) wish.flexible = std::max(wish.flexible, 1.0f);
    return wish;
}

float LinearLayout::ScaleOf(const RectTransform& child, int axis) const {
    return countScale ? child.LocalScale()[axis] : 1;
}

void LinearLayout::CalculateLayoutInput(int axis) {
    LayoutSizes inside{0, 0, 0};
    const auto children = Layout::GetChildren(GetRect());
    for (const auto& child : children) {
        const auto wish = ChildSizes(*child, axis);
        const float scale = ScaleOf(*child, axis);
        if (axis == along) {
            inside.min += wish.min * scale + spacing;
            inside.preferred += wish.preferred * scale + spacing;
            inside.flexible += wish.flexible * scale;
        } else {
            inside.min = std::max(inside.min, wish.min * scale);
            inside.preferred = std::max(inside.preferred, wish.preferred * scale);
            inside.flexible = std::max(inside.flexible, wish.flexible * scale);
        }
    }
    const float outside = padding.Both(axis) - (axis == along && !children.empty() ? spacing : 0);
    sizes[axis] = {inside.min + outside, std::max(inside.min, inside.preferred) + outside, inside.flexible};
}

void LinearLayout::SetLayout(int axis) { axis == along ? SetAlong(axis) : SetAcross(axis); }

void LinearLayout::SetAlong(int axis) {
    const auto& [min, preferred, flexible] = sizes[axis];
    const float room = GetRect().Size()[axis];
    const float left = room - preferred;
    const float growth = left > 0 && flexible > 0 ? left / flexible : 0;
    // Between the minimum and the preferred length, all children shrink by the same share.
    const float share = preferred > min ? std::clamp((room - min) / (preferred - min), 0.0f, 1.0f) : 1;
    float place = growth > 0 || left <= 0 ? padding.Begin(axis) : StartOffset(axis, preferred - padding.Both(axis));

    auto children = Layout::GetChildren(GetRect());
    if (reverse) std::ranges::reverse(children);
    for (const auto& child : children) {
        const auto wish = ChildSizes(*child, axis);
        const float scale = ScaleOf(*child, axis);
        const float size = std::lerp(wish.min, wish.preferred, share) + wish.flexible * growth;
        Place(*child, axis, place, size, scale);
        place += size * scale + spacing;
    }
}

void LinearLayout::SetAcross(int axis) {
    const float room = GetRect().Size()[axis] - padding.Both(axis);
    for (const auto& child : Layout::GetChildren(GetRect())) {
        const auto wish = ChildSizes(*child, axis);
        const float scale = ScaleOf(*child, axis);
        const float size = std::clamp(room, wish.min, wish.flexible > 0 ? std::max(room, wish.min) : wish.preferred);
        Place(*child, axis, StartOffset(axis, size * scale), size, scale);
    }
}

/// Places a child in its slot, either filling it or aligned within it.
void LinearLayout::Place(RectTransform& child, int axis, float distance, float room, float scale) const {
    if (axis == 0 ? controlWidth : controlHeight) {
        PlaceChild(child, axis, distance, scale, room);
    } else {
        const float free = room - child.Size()[axis];
        PlaceChild(child, axis, distance + free * scale * AlignmentShare(childAlignment, axis), scale);
    }
}

}  // namespace Engine
