/*
 * Combines a button, a heading and a chevron into one row, and forwards text styles and click
 * subscriptions to them. Clicks come from the inner button, not from the root of the row.
 */
#pragma once

#include "console/controls/ButtonControl.h"
#include "console/controls/Heading.h"
#include "console/controls/WithActions.h"

#include <functional>

namespace Orvex::PipkinConsole {

/// The standard row of a page. Clickable only while it has subscribers for clicks.
class PreferenceControl : public VisualControl, public Heading, public WithActions {
public:
    PreferenceControl();

    TextStyle TitleTextStyle() const { return titleLabel->GetTextStyle(); }
    void SetTitleTextStyle(TextStyle value) { titleLabel->SetTextStyle(value); }
    TextStyle SummaryTextStyle() const { return summaryLabel->GetTextStyle(); }
    void SetSummaryTextStyle(TextStyle value) { summaryLabel->SetTextStyle(value); }

    bool DisplayChevron() const { return chevronControl->Display(); }
    // Changes the look alone: a visible chevron doesn't make the row clickable.
    void SetDisplayChevron(bool value) { chevronControl->SetDisplay(value); }

    // Hands over `SetInteractable` with the handler, so that the button can follow whether there
    // are subscribers.
    Engine::Subscription SubscribeClicked(std::function<void()> handler) {
        return interactableContainer->SubscribeClicked(std::move(handler), &InteractableControl::SetInteractable);
    }

private:
    Engine::Ref<ButtonControl> interactableContainer;
    Engine::Ref<IconControl> chevronControl;
};

}  // namespace Orvex::PipkinConsole
