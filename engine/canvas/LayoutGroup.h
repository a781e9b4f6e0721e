#pragma once

#include "engine/canvas/Layout.h"

#include <boost/describe.hpp>

namespace Engine {

/// The space left free along the edges of a rectangle.
struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;

    /// Both sides of an axis added up, and the side at which it begins: left or top.
    float Total(int axis) const { return axis == 0 ? left + right : top + bottom; }
    float Begin(int axis) const { return axis == 0 ? left : top; }

    BOOST_DESCRIBE_CLASS(Padding, (), (left, right, top, bottom), (), ())
};

BOOST_DEFINE_ENUM_CLASS(
    Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
    LowerRight)

/// Returns the alignment along an axis: 0 for left or top, 0.5 for the middle, 1 for right or bottom.
float AlignmentFactor(Alignment alignment, int axis);

/// Base class of components that arrange their children.
class LayoutGroup : public Component, public ILayoutElement, public ILayoutController {
public:
    const Padding& GetPadding() const { return padding; }
    void SetPadding(Padding value);
    Alignment ChildAlignment() const { return childAlignment; }
    void SetChildAlignment(Alignment value);

    LayoutSizes GetLayoutSizes(int axis) const override { return sizes[axis]; }
    bool ArrangesChildren() const override { return true; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void MarkForRebuild();
    /// Whether a scaled child takes up its scaled size.
    virtual bool CountsScale() const { return false; }

    /// Returns where the aligned contents begin along an axis; `contentSize` is their size without the padding.
    float StartOffset(int axis, float contentSize) const;
    /// Places a child at a distance from the left or the top, with a new size or the one that it has.
    static void PlaceChild(RectTransform& child, int axis, float distance, float scale = 1);
    static void PlaceChild(RectTransform& child, int axis, float distance, float scale, float size);

    Padding padding;
    Alignment childAlignment = Alignment::UpperLeft;
    LayoutSizes sizes[2];

private:
    friend class LayoutQueue;
    std::size_t Signature() const;
    std::size_t lastSignature = 0;

    BOOST_DESCRIBE_CLASS(LayoutGroup, (Component), (), (padding, childAlignment), ())
};

}  // namespace Engine
