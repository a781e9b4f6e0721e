#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace Engine {

/// Places children one after another. Their sizes only change with `controlWidth` or `controlHeight`.
class LinearLayout : public LayoutGroup {
public:
    float Spacing() const { return spacing; }
    void SetSpacing(float value);

    void CalculateLayoutInput(int axis) override;
    void SetLayout(int axis) override;

protected:
    explicit LinearLayout(int mainAxis) : mainAxis(mainAxis) {}
    bool CountsScale() const override { return countScale; }

    float spacing = 0;
    bool controlWidth = false;  // gives children their preferred width, or their share of the space
    bool controlHeight = false;
    bool expandWidth = false;  // shares leftover space among all children
    bool expandHeight = false;
    bool countScale = false;  // scaled children take up their scaled size
    bool reverse = false;

private:
    LayoutSizes ChildSizes(const RectTransform& child, int axis) const;
    float ScaleOf(const RectTransform& child, int axis) const;
    void LayOutMainAxis(int axis);
    void LayOutCrossAxis(int axis);
    void PlaceInSlot(RectTransform& child, int axis, float distance, float slotSize, float scale) const;

    int mainAxis;

    BOOST_DESCRIBE_CLASS(
        LinearLayout, (LayoutGroup), (),
        (spacing, controlWidth, controlHeight, expandWidth, expandHeight, countScale, reverse), ())
};

/// A row, from left to right.
class HorizontalLayout final : public LinearLayout {
public:
    HorizontalLayout() : LinearLayout(0) {}

    BOOST_DESCRIBE_CLASS(HorizontalLayout, (LinearLayout), (), (), ())
};

/// A column, from top to bottom.
class VerticalLayout final : public LinearLayout {
public:
    VerticalLayout() : LinearLayout(1) {}

    BOOST_DESCRIBE_CLASS(VerticalLayout, (LinearLayout), (), (), ())
};

}  // namespace Engine
