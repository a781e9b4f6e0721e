/*
 * Declares a switch that shows its value by one of two icons, and two variants that bring their
 * own icons. Clicks and `SetValue` notify subscribers of a change, while `SetValueWithoutNotify`
 * updates only the state and the look.
 */
#pragma once

#include "console/controls/IconControl.h"
#include "console/controls/InteractableControl.h"
#include "console/controls/LabelControl.h"
#include "console/icons/PipkinIcons.h"

namespace Orvex::PipkinConsole {

/// A switch with a label. A click toggles it.
class ToggleControl : public InteractableControl {
public:
    ToggleControl() : ToggleControl(PipkinIcons::IconToggleOn, PipkinIcons::IconToggleOff) {}

    bool Value() const { return value; }
    void SetValue(bool newValue);
    void SetValueWithoutNotify(bool newValue);
    // Fires after the value, icon and class have been updated, and passes the new value.
    Engine::Signal<bool>& ValueChanged() { return valueChanged; }

    ReactiveText& Text() const { return label->Text(); }
    void SetText(ReactiveText text) { label->SetTextOrHide(std::move(text)); }
    TextStyle GetTextStyle() const { return label->GetTextStyle(); }
    void SetTextStyle(TextStyle style) { label->SetTextStyle(style); }

protected:
    ToggleControl(PipkinIcon on, PipkinIcon off);

    // Runs at the time of the click, so an override applies although the base constructor
    // subscribes.
    virtual void ClickedHandler() { SetValue(!value); }

private:
    PipkinIcon onIcon, offIcon;
    Engine::Signal<bool> valueChanged;
    Engine::Ref<IconControl> icon;
    Engine::Ref<LabelControl> label;
    bool value = false;
};

class CheckBoxControl final : public ToggleControl {
public:
    CheckBoxControl();
};

/// A click switches this button on, and off all others with the same parent.
class RadioButtonControl final : public ToggleControl {
public:
    RadioButtonControl();

protected:
    // Does nothing without a parent. Calling `SetValue(true)` from code leaves the other buttons
    // as they are.
    void ClickedHandler() override;
};

}  // namespace Orvex::PipkinConsole
