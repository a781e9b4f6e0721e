/*
 * Lets an object override its measured sizes, leave its parent's layout, or fit itself to its
 * contents. Changes to these settings only mark the rectangle; the new sizes take effect when the
 * queue next runs.
 */
#include "engine/canvas/LayoutElement.h"

namespace Engine {

void LayoutElement::SetIgnoreLayout(bool on) {
    ignoreLayout = on;
    MarkForRebuild();
}

void LayoutElement::SetSizes(int axis, LayoutSizes sizes) {
    min[axis] = sizes.min;
    preferred[axis] = sizes.preferred;
    flexible[axis] = sizes.flexible;
    MarkForRebuild();
}

void LayoutElement::OnEnabled() { MarkForRebuild(); }
void LayoutElement::OnDisabled() { MarkForRebuild(); }
void LayoutElement::MarkForRebuild() const { Layout::MarkForRebuild(GetRect()); }

void SizeFitter::SetFits(Fit horizontalFit, Fit verticalFit) {
    horizontal = horizontalFit;
    vertical = verticalFit;
    Layout::MarkForRebuild(GetRect());
}

void SizeFitter::OnEnabled() { Layout::MarkForRebuild(GetRect()); }

// Runs before the groups on the same object, so that they arrange children in the fitted size.
// `Fit::None` leaves the axis untouched.
void SizeFitter::SetLayout(int axis) {
    const auto fit = axis == 0 ? horizontal : vertical;
    if (fit == Fit::None) return;
    const auto sizes = Layout::GetSizes(GetRect(), axis);
    GetRect().SetSize(axis, fit == Fit::Min ? sizes.min : sizes.preferred);
}

}  // namespace Engine
