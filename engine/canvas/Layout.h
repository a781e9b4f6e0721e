#pragma once

#include "engine/scene/RectTransform.h"

namespace Engine {

/// What an element would like along one axis (0 across, 1 up). Negative: it doesn't mind.
struct LayoutSizes {
    float min = -1;
    float preferred = -1;
    float flexible = -1;  ///< its share of what is left over
};

/// A component with a say in how large its rectangle should be.
class ILayoutElement {
public:
    /// Called before the sizes are asked for, children first. Across comes before up, and is set by then.
    virtual void CalculateLayoutInput(int /*axis*/) {}
    virtual LayoutSizes GetLayoutSizes(int axis) const = 0;
    /// Of several on one object the highest counts.
    virtual int LayoutPriority() const { return 0; }

protected:
    ~ILayoutElement() = default;
};

/// A component that sets its own rectangle, or those of its children, in a layout.
class ILayoutController {
public:
    virtual void SetLayout(int axis) = 0;
    /// Whether it arranges its children, so that their wishes concern it.
    virtual bool ArrangesChildren() const = 0;

protected:
    ~ILayoutController() = default;
};

/// A component that can take its object out of its parent's layout.
class ILayoutIgnorer {
public:
    virtual bool IgnoresLayout() const = 0;

protected:
    ~ILayoutIgnorer() = default;
};

/// Arranging runs once a frame, before drawing, in four steps: measure across, set across, measure up, set up.
///
/// Children that come, go, are switched or change their size are noticed by themselves.
namespace Layout {

/// Has it arranged anew with this frame's layout, from the outermost group that it belongs to.
void MarkForRebuild(const RectTransform& rectangle);
/// Arranges it at once, with all below that has a part in its arrangement.
void RebuildNow(RectTransform& rectangle);

/// What the rectangle's components would like, with what they don't mind as 0.
LayoutSizes GetSizes(const RectTransform& rectangle, int axis);
/// Active children that don't ignore layouts, in their order.
std::vector<Ref<RectTransform>> GetChildren(const RectTransform& rectangle);

/// Arranges what has changed since the last time. The frame's step; a call of one's own costs little where nothing has.
void RebuildMarked();

}  // namespace Layout

}  // namespace Engine
