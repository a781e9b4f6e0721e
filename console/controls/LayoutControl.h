#pragma once

#include "console/controls/Styles.h"
#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// A container for other controls, with a surface style.
class LayoutControl : public VisualControl, public WithSurfaceStyle {
public:
    LayoutControl() : WithSurfaceStyle(RootVisualElement()) { AddToClassList("layout-control"); }
};

/// Arranges its controls in a row, which wraps if it would be too long.
class HorizontalLayoutControl final : public LayoutControl {
public:
    HorizontalLayoutControl() { AddToClassList("horizontal-layout-control"); }
};

class VerticalLayoutControl final : public LayoutControl {
public:
    VerticalLayoutControl() { AddToClassList("vertical-layout-control"); }
};

/// Scrolls vertically if the contents don't fit.
class ScrollViewControl final : public VisualControl {
public:
    ScrollViewControl();
};

}  // namespace Orvex::PipkinConsole
