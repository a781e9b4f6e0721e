#pragma once

#include "console/controls/ButtonControl.h"

#include <functional>

namespace Orvex::PipkinConsole {

/// An icon with a title and a summary beside it, as rows and dialogs have it. What isn't given takes no room.
class Heading : public WithInnerIcon {
public:
    ReactiveText& Title() const { return titleLabel->Text(); }
    void SetTitle(ReactiveText title) { titleLabel->SetTextOrHide(std::move(title)); }
    ReactiveText& Summary() const { return summaryLabel->Text(); }
    void SetSummary(ReactiveText summary) { summaryLabel->SetTextOrHide(std::move(summary)); }

protected:
    /// Makes the parts in a container of somebody's.
    void AddHeadingTo(VisualControl& container);

    Engine::Ref<LabelControl> titleLabel;
    Engine::Ref<LabelControl> summaryLabel;
};

/// The row of which most pages are made. It can be clicked exactly while somebody listens.
class PreferenceControl : public VisualControl, public Heading {
public:
    PreferenceControl();

    TextStyle TitleTextStyle() const { return titleLabel->GetTextStyle(); }
    void SetTitleTextStyle(TextStyle value) { titleLabel->SetTextStyle(value); }
    TextStyle SummaryTextStyle() const { return summaryLabel->GetTextStyle(); }
    void SetSummaryTextStyle(TextStyle value) { summaryLabel->SetTextStyle(value); }

    bool DisplayChevron() const { return chevronControl->Display(); }
    void SetDisplayChevron(bool value) { chevronControl->SetDisplay(value); }

    Engine::Subscription SubscribeClicked(std::function<void()> handler) {
        return interactableContainer->SubscribeClicked(std::move(handler), &InteractableControl::SetInteractable);
    }

    /// Buttons and the like behind the words.
    void AddAction(Engine::Own<VisualControl> action);
    void RemoveAction(VisualControl& action);

private:
    Engine::Ref<ButtonControl> interactableContainer;
    Engine::Ref<IconControl> chevronControl;
    Engine::Ref<VisualControl> actionsContainer;
};

}  // namespace Orvex::PipkinConsole
