#pragma once

#include "console/controls/Styles.h"
#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Holds other controls on a surface.
class LayoutControl : public VisualControl, public WithSurfaceStyle {
public:
    LayoutControl() : WithSurfaceStyle(RootVisualElement()) { AddToClassList("layout-control"); }
};

/// In one row, or in several when one would be too long.
class HorizontalLayoutControl final : public LayoutControl {
public:
    HorizontalLayoutControl() { AddToClassList("horizontal-layout-control"); }
};

class VerticalLayoutControl final : public LayoutControl {
public:
    VerticalLayoutControl() { AddToClassList("vertical-layout-control"); }
};

/// Scrolls up and down when its contents are higher than itself.
class ScrollViewControl final : public VisualControl {
public:
    ScrollViewControl();
};

}  // namespace Orvex::PipkinConsole
