/*
 * Switches and tests the three overlay widgets as a group; the log overlay has its own flag, which
 * neither method touches.
 */
#include "console/shell/PipkinSettings.h"

namespace Orvex::PipkinConsole {

void PipkinSettings::EnableWidgets() {
    pipkinOverlayWidget.enabled = consoleOverlayWidget.enabled = fpsOverlayWidget.enabled = true;
}

bool PipkinSettings::HasEnabledWidget() const {
    return pipkinOverlayWidget.enabled || consoleOverlayWidget.enabled || fpsOverlayWidget.enabled;
}

}  // namespace Orvex::PipkinConsole
