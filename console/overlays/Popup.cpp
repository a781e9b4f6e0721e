/*
 * Builds a dialog with a backdrop and a card that is kept inside the safe area.
 */
#include "console/overlays/Popup.h"

#include "console/shell/SafeAreaElement.h"

namespace Orvex::PipkinConsole {

Popup::Popup() : Dialog(true) {
    AddToClassList("popup");
    auto& safeContainer = AddToRoot(New<VisualControl>().WithClassName("safe-container"));
    // A press beside the card has to pass through this container to reach the backdrop.
    safeContainer.RootVisualElement().SetTakesPointer(false);
    FillCard(safeContainer.AddControl(New<VisualControl>()));
    SafeAreaElement::KeepInside(safeContainer, *this);
}

}  // namespace Orvex::PipkinConsole
