/*
 * Builds an overlay with an optional backdrop that closes it when pressed.
 */
#include "console/overlays/Overlay.h"

#include "console/controls/New.h"

#include <utility>

namespace Orvex::PipkinConsole {

Overlay::Overlay(bool displayBackdrop) : hasBackdrop(displayBackdrop) {
    AddToClassList("overlay");
    RootVisualElement().SetTakesPointer(false);
    const auto& backdrop = AddToRoot(New<VisualControl>().WithDisplay(displayBackdrop).WithClassName("backdrop"));
    backdrop.RootVisualElement().On<Engine::PointerDownEvent>([this](auto&) { Close(); });
}

void Overlay::Close() {
    // The flag is cleared before the signal is raised, so a handler that calls Close again does
    // nothing.
    if (std::exchange(isOpened, false)) closed();
}

}  // namespace Orvex::PipkinConsole
