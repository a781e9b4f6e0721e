#pragma once

#include "engine/scene/RectTransform.h"

namespace Engine {

/// The sizes that an element asks for along one axis (0 horizontal, 1 vertical). Negative: no preference.
struct LayoutSizes {
    float min = -1;
    float preferred = -1;
    float flexible = -1;  ///< its weight when leftover space is shared out
};

/// A component that influences the size of its rectangle.
class ILayoutElement {
public:
    /// Called before `GetLayoutSizes`, on children first. Widths are set before heights are calculated.
    virtual void CalculateLayoutInput(int /*axis*/) {}
    virtual LayoutSizes GetLayoutSizes(int axis) const = 0;
    /// If an object has several elements, the highest priority wins.
    virtual int LayoutPriority() const { return 0; }

protected:
    ~ILayoutElement() = default;
};

/// A component that sets the size of its own rectangle, or arranges its children.
class ILayoutController {
public:
    virtual void SetLayout(int axis) = 0;
    /// Whether the component arranges its children, so that a change in one of them affects it.
    virtual bool ArrangesChildren() const = 0;

protected:
    ~ILayoutController() = default;
};

/// A component that can exclude its object from the parent's layout.
class ILayoutIgnorer {
public:
    virtual bool IgnoresLayout() const = 0;

protected:
    ~ILayoutIgnorer() = default;
};

/// Once a frame, before drawing, the layout pass measures widths, sets widths, measures heights and sets heights.
///
/// Children that are added, removed, switched on or off, or resized are noticed automatically.
namespace Layout {

/// Adds a rectangle to this frame's layout pass, together with the outermost group that it belongs to.
void MarkForRebuild(const RectTransform& rectangle);
/// Lays out a rectangle at once, with everything below that takes part in its layout.
void RebuildNow(RectTransform& rectangle);

/// Returns the sizes that the rectangle's components ask for; 0 where they have no preference.
LayoutSizes GetSizes(const RectTransform& rectangle, int axis);
/// Returns the active children that don't ignore layouts, in order.
std::vector<Ref<RectTransform>> GetChildren(const RectTransform& rectangle);

/// Lays out everything that has changed since the last call. Runs once a frame; further calls are cheap.
void RebuildMarked();

}  // namespace Layout

}  // namespace Engine
