#include "console/controls/ButtonControl.h"

#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

ButtonControl::ButtonControl() : WithButtonStyle(RootVisualElement()) {
    AddToClassList("button-control");
    label = &AddControl(New<LabelControl>().WithDisplay(false).WithClassName("label"));
}

IconButtonControl::IconButtonControl() : WithButtonStyle(RootVisualElement()) {
    AddToClassList("icon-button-control");
    icon = &AddControl(New<IconControl>().WithClassName("icon"));
}

}  // namespace Orvex::PipkinConsole
