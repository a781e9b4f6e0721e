/*
 * Assembles the row from a button, which holds the heading and the chevron, and an actions
 * container beside that button, hidden at first.
 */
#include "console/controls/PreferenceControl.h"

#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

PreferenceControl::PreferenceControl() {
    AddToClassList("preference-control");
    // Starts out not interactable, as there are no subscribers yet.
    interactableContainer =
        &AddControl(New<ButtonControl>().WithClassName("interactable-container").SetInteractable(false));
    AddHeadingTo(*interactableContainer);
    icon->SetDisplay(false);
    chevronControl = &interactableContainer->AddControl(
        New<IconControl>().WithDisplay(false).SetIconAdaptive(true).WithClassName("chevron"));
    actionsContainer = &AddControl(New<VisualControl>().WithDisplay(false).WithClassName("actions-container"));
}

}  // namespace Orvex::PipkinConsole
