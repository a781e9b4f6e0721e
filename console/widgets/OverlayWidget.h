#pragma once

#include "console/controls/VisualControl.h"
#include "console/shell/PipkinSettings.h"

namespace Orvex::PipkinConsole {

/// Base of what floats over the running game. Everything beside its one control lets the pointer through.
class OverlayWidget : public VisualControl {
protected:
    OverlayWidget();

    /// Comes with each refresh, while the widget is on the screen.
    virtual void UpdateWidget() = 0;
    /// Puts the widget's control to an edge or corner of the screen.
    void UpdatePosition(VisualControl& control, const OverlayWidgetSettings& settings);
};

}  // namespace Orvex::PipkinConsole
