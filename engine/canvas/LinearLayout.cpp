/*
 * Arranges children in a row or a column, with one algorithm for the main axis and another for the
 * cross axis. `CalculateLayoutInput` stores the total sizes for an axis, and `SetLayout` then
 * divides the real space by them, so it must follow for the same axis. Both steps get each child's
 * sizes from `ChildSizes`, which keeps the totals consistent with the slots.
 */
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
    LayoutSizes result;
    if (axis == 0 ? controlWidth : controlHeight) {
        result = Layout::GetSizes(child, axis);
    } else {
        // An uncontrolled child can't shrink, so its size is both minimum and preferred. Its slot
        // may still grow if the axis expands.
        result = {child.Size()[axis], child.Size()[axis], 0};
    }
    // A child that already asks for a weight of 3 keeps it; one without a weight gets 1.
    if (axis == 0 ? expandWidth : expandHeight) result.flexible = std::max(result.flexible, 1.0f);
    return result;
}

float LinearLayout::ScaleOf(const RectTransform& child, int axis) const {
    return countScale ? child.LocalScale()[axis] : 1;
}

void LinearLayout::CalculateLayoutInput(int axis) {
    LayoutSizes content{0, 0, 0};
    const auto children = Layout::GetChildren(GetRect());
    for (const auto& child : children) {
        const auto childSizes = ChildSizes(*child, axis);
        const float scale = ScaleOf(*child, axis);
        if (axis == mainAxis) {
            content.min += childSizes.min * scale + spacing;
            content.preferred += childSizes.preferred * scale + spacing;
            content.flexible += childSizes.flexible * scale;
        } else {
            content.min = std::max(content.min, childSizes.min * scale);
            content.preferred = std::max(content.preferred, childSizes.preferred * scale);
            content.flexible = std::max(content.flexible, childSizes.flexible * scale);
        }
    }
    // The loop adds a spacing after every child, one too many. Three children of 50 with a spacing
    // of 10 and a total padding of 10 give 180 + 10 - 10 = 180.
    const float extra = padding.Total(axis) - (axis == mainAxis && !children.empty() ? spacing : 0);
    sizes[axis] = {content.min + extra, std::max(content.min, content.preferred) + extra, content.flexible};
}

void LinearLayout::SetLayout(int axis) { axis == mainAxis ? LayOutMainAxis(axis) : LayOutCrossAxis(axis); }

void LinearLayout::LayOutMainAxis(int axis) {
    const auto& [min, preferred, flexible] = sizes[axis];
    const float available = GetRect().Size()[axis];
    const float remaining = available - preferred;
    // With 100 left over and weights of 1 and 3, growth is 25, so the children gain 25 and 75.
    const float growth = remaining > 0 && flexible > 0 ? remaining / flexible : 0;
    // Between the minimum and the preferred length, all children shrink by the same share.
    const float fraction = preferred > min ? std::clamp((available - min) / (preferred - min), 0.0f, 1.0f) : 1;
    // Alignment only matters if space stays unused. `StartOffset` subtracts the padding itself, so
    // it is taken out of the preferred size here.
    float position =
        growth > 0 || remaining <= 0 ? padding.Begin(axis) : StartOffset(axis, preferred - padding.Total(axis));

    auto children = Layout::GetChildren(GetRect());
    if (reverse) std::ranges::reverse(children);
    for (const auto& child : children) {
        const auto childSizes = ChildSizes(*child, axis);
        const float scale = ScaleOf(*child, axis);
        // A child between 50 and 100 gets 75 at a fraction of 0.5. Below the total minimum the
        // fraction is 0, and the children overflow rather than shrink further.
        const float size = std::lerp(childSizes.min, childSizes.preferred, fraction) + childSizes.flexible * growth;
        PlaceInSlot(*child, axis, position, size, scale);
        position += size * scale + spacing;
    }
}

void LinearLayout::LayOutCrossAxis(int axis) {
    const float available = GetRect().Size()[axis] - padding.Total(axis);
    for (const auto& child : Layout::GetChildren(GetRect())) {
        const auto childSizes = ChildSizes(*child, axis);
        const float scale = ScaleOf(*child, axis);
        // With 100 available, a child with a minimum of 20 and a preferred size of 60 gets 60, or
        // 100 if it is flexible. The upper bound must not be below the minimum, which `std::clamp`
        // requires.
        const float size = std::clamp(
            available, childSizes.min,
            childSizes.flexible > 0 ? std::max(available, childSizes.min) : childSizes.preferred);
        PlaceInSlot(*child, axis, StartOffset(axis, size * scale), size, scale);
    }
}

/// Places a child in its slot, either filling it or aligned within it.
void LinearLayout::PlaceInSlot(RectTransform& child, int axis, float distance, float slotSize, float scale) const {
    if (axis == 0 ? controlWidth : controlHeight) {
        PlaceChild(child, axis, distance, scale, slotSize);
    } else {
        // An uncontrolled child of 40 in a slot of 100 has 60 free; centred, it moves by 30.
        const float freeSpace = slotSize - child.Size()[axis];
        PlaceChild(child, axis, distance + freeSpace * scale * AlignmentFactor(childAlignment, axis), scale);
    }
}

}  // namespace Engine
