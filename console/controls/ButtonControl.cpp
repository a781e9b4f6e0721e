#include "console/controls/ButtonControl.h"

#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

ButtonControl::ButtonControl() {
    AddToClassList("button-control");
    label = &AddControl(New<LabelControl>().WithDisplay(false).WithClassName("label"));
    SetButtonStyle(ButtonStyle::Flat);
}

void ButtonControl::SetButtonStyle(ButtonStyle value) {
    buttonStyle = value;
    SetStyleClass(RootVisualElement(), value);
}

IconButtonControl::IconButtonControl() {
    AddToClassList("icon-button-control");
    icon = &AddControl(New<IconControl>().WithClassName("icon"));
    SetButtonStyle(ButtonStyle::Flat);
}

void IconButtonControl::SetButtonStyle(ButtonStyle value) {
    buttonStyle = value;
    SetStyleClass(RootVisualElement(), value);
}

}  // namespace Orvex::PipkinConsole
