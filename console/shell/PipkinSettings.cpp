#include "console/shell/PipkinSettings.h"

namespace Orvex::PipkinConsole {

void PipkinSettings::ShowWidgets() {
    pipkinOverlayWidget.enabled = consoleOverlayWidget.enabled = fpsOverlayWidget.enabled = true;
}

bool PipkinSettings::HasWidgets() const {
    return pipkinOverlayWidget.enabled || consoleOverlayWidget.enabled || fpsOverlayWidget.enabled;
}

}  // namespace Orvex::PipkinConsole
