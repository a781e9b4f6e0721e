#pragma once

#include "console/controls/IconControl.h"
#include "console/controls/InteractableControl.h"
#include "console/controls/LabelControl.h"

namespace Orvex::PipkinConsole {

/// A button with a text.
class ButtonControl final : public InteractableControl, public WithButtonStyle {
public:
    ButtonControl();

    ReactiveText& Text() const { return label->Text(); }
    void SetText(ReactiveText text) { label->SetTextOrHide(std::move(text)); }

private:
    Engine::Ref<LabelControl> label;
};

/// A button with an icon.
class IconButtonControl : public InteractableControl, public WithInnerIcon, public WithButtonStyle {
public:
    IconButtonControl();
};

}  // namespace Orvex::PipkinConsole
