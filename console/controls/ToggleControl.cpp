/*
 * Keeps the value, the icon and the "on" class of a toggle in step and signals changes. A click
 * goes to the virtual `ClickedHandler`, which the radio button overrides to set its siblings as
 * well.
 */
#include "console/controls/ToggleControl.h"

#include "console/controls/New.h"

#include <vector>

namespace Orvex::PipkinConsole {

ToggleControl::ToggleControl(PipkinIcon on, PipkinIcon off) : onIcon(on), offIcon(off) {
    AddToClassList("toggle-control");
    icon = &AddControl(New<IconControl>().WithClassName("icon"));
    label = &AddControl(New<LabelControl>().WithDisplay(false).WithClassName("label"));
    SetValueWithoutNotify(false);
    SubscribeClicked([this] { ClickedHandler(); });
}

void ToggleControl::SetValue(bool newValue) {
    // Setting the current value signals nothing, so a radio button that is already on stays silent
    // when clicked.
    if (newValue == value) return;
    SetValueWithoutNotify(newValue);
    valueChanged(value);
}

void ToggleControl::SetValueWithoutNotify(bool newValue) {
    value = newValue;
    icon->SetIcon(value ? onIcon : offIcon);
    EnableInClassList("on", value);
}

CheckBoxControl::CheckBoxControl() : ToggleControl(PipkinIcons::IconCheckBox, PipkinIcons::IconCheckBoxOutlineBlank) {
    AddToClassList("checkbox-control");
}

RadioButtonControl::RadioButtonControl()
    : ToggleControl(PipkinIcons::IconRadioButtonChecked, PipkinIcons::IconRadioButtonUnchecked) {
    AddToClassList("radio-button-control");
}

void RadioButtonControl::ClickedHandler() {
    if (!Parent()) return;
    // Loops over a copy, since a subscriber of `ValueChanged` may add or remove controls. Buttons
    // change in child order: if the third is on and the first is clicked, the first goes on before
    // the third goes off.
    for (const auto& child : std::vector(Parent()->Children())) {
        if (const auto button = child.As<RadioButtonControl>()) button->SetValue(button == this);
    }
}

}  // namespace Orvex::PipkinConsole
