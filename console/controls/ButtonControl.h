#pragma once

#include "console/controls/IconControl.h"
#include "console/controls/InteractableControl.h"
#include "console/controls/LabelControl.h"

namespace Orvex::PipkinConsole {

/// A button with words.
class ButtonControl final : public InteractableControl {
public:
    ButtonControl();

    ReactiveText& Text() const { return label->Text(); }
    void SetText(ReactiveText text) { label->SetTextOrHide(std::move(text)); }

    ButtonStyle GetButtonStyle() const { return buttonStyle; }
    void SetButtonStyle(ButtonStyle value);

private:
    Engine::Ref<LabelControl> label;
    ButtonStyle buttonStyle = ButtonStyle::Flat;
};

/// A button with a picture.
class IconButtonControl : public InteractableControl, public WithInnerIcon {
public:
    IconButtonControl();

    ButtonStyle GetButtonStyle() const { return buttonStyle; }
    void SetButtonStyle(ButtonStyle value);

private:
    ButtonStyle buttonStyle = ButtonStyle::Flat;
};

}  // namespace Orvex::PipkinConsole
