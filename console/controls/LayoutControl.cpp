#include "console/controls/LayoutControl.h"

#include "engine/elements/ScrollElement.h"

namespace Orvex::PipkinConsole {

ScrollViewControl::ScrollViewControl() : VisualControl(MakeElement<Engine::ScrollElement>) {
    AddToClassList("scroll-view-control");
    RootVisualElement().Content().AddClass("scroll-view-control-content-container");
}

}  // namespace Orvex::PipkinConsole
