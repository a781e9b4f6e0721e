/*
 * Builds a dialog without a backdrop, which can close itself after a timeout.
 */
#include "console/overlays/Toast.h"

#include <cmath>

namespace Orvex::PipkinConsole {

Toast::Toast() : Dialog(false) {
    AddToClassList("toast");
    FillCard(AddToRoot(New<VisualControl>()));
}

void Toast::SetClosureTimeout(float seconds) {
    // Rounds to whole milliseconds: 1.5 seconds become 1500.
    RootVisualElement().After(std::nearbyint(seconds * 1000), [this] { Close(); });
}

}  // namespace Orvex::PipkinConsole
