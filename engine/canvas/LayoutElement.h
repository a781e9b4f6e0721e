#pragma once

#include "engine/canvas/Layout.h"

#include <boost/describe.hpp>

namespace Engine {

/// Overrides the sizes that an object's other components ask for in a layout. Values below 0 override nothing.
class LayoutElement final : public Component, public ILayoutElement, public ILayoutIgnorer {
public:
    bool IgnoresLayout() const override { return ignoreLayout; }
    void SetIgnoreLayout(bool on);
    void SetSizes(int axis, LayoutSizes sizes);

    LayoutSizes GetLayoutSizes(int axis) const override { return {min[axis], preferred[axis], flexible[axis]}; }
    int LayoutPriority() const override { return 1; }

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void MarkForRebuild() const;

    bool ignoreLayout = false;
    glm::vec2 min{-1};
    glm::vec2 preferred{-1};
    glm::vec2 flexible{-1};

    BOOST_DESCRIBE_CLASS(LayoutElement, (Component), (), (), (ignoreLayout, min, preferred, flexible))
};

BOOST_DEFINE_ENUM_CLASS(Fit, None, Min, Preferred)

/// Resizes its own rectangle to the size that its contents ask for.
class SizeFitter final : public Component, public ILayoutController {
public:
    void SetFits(Fit horizontalFit, Fit verticalFit);

    void SetLayout(int axis) override;
    bool ArrangesChildren() const override { return false; }

private:
    void OnEnabled() override;

    Fit horizontal = Fit::None;
    Fit vertical = Fit::None;

    BOOST_DESCRIBE_CLASS(SizeFitter, (Component), (), (), (horizontal, vertical))
};

}  // namespace Engine
