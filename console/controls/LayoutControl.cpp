#include "console/controls/LayoutControl.h"

#include "engine/elements/ScrollElement.h"

namespace Orvex::PipkinConsole {

LayoutControl::LayoutControl() {
    AddToClassList("layout-control");
    SetSurfaceStyle(SurfaceStyle::Flat);
}

void LayoutControl::SetSurfaceStyle(SurfaceStyle value) {
    surfaceStyle = value;
    SetStyleClass(RootVisualElement(), value);
}

ScrollViewControl::ScrollViewControl() : VisualControl(MakeElement<Engine::ScrollElement>) {
    AddToClassList("scroll-view-control");
    RootVisualElement().Content().AddClass("scroll-view-control-content-container");
}

}  // namespace Orvex::PipkinConsole
