#pragma once

#include "console/controls/ButtonControl.h"
#include "console/controls/WithActions.h"

namespace Orvex::PipkinConsole {

/// Base of a page's header and footer. The contents keep clear of notches at the sides.
class Bar : public VisualControl, public WithActions {
protected:
    Bar();

    Engine::Ref<VisualControl> container;
};

/// A page's header: back button, title, actions and close button.
class AppBarControl final : public Bar {
public:
    AppBarControl();

    ReactiveText& Title() const { return titleLabel->Text(); }
    void SetTitle(ReactiveText title) { titleLabel->SetTextOrHide(std::move(title)); }
    bool DisplayBackButton() const { return backButton->Display(); }
    void SetDisplayBackButton(bool value) { backButton->SetDisplay(value); }
    bool DisplayCloseButton() const { return closeButton->Display(); }
    void SetDisplayCloseButton(bool value) { closeButton->SetDisplay(value); }

private:
    Engine::Ref<IconButtonControl> backButton, closeButton;
    Engine::Ref<LabelControl> titleLabel;
};

/// A page's footer.
class StatusBarControl : public Bar {
public:
    StatusBarControl();
};

}  // namespace Orvex::PipkinConsole
