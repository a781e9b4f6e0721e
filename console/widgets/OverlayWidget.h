#pragma once

#include "console/controls/VisualControl.h"
#include "console/shell/PipkinSettings.h"

namespace Orvex::PipkinConsole {

/// Base of the widgets that float over the game. The pointer passes through everything except the widget's one control.
class OverlayWidget : public VisualControl {
protected:
    OverlayWidget();

    /// Called sixty times a second while the widget is in the console, even if it is hidden.
    virtual void UpdateWidget() = 0;
    /// Moves the widget's control to an edge or corner of the screen.
    void UpdatePosition(VisualControl& control, const OverlayWidgetSettings& settings);
};

}  // namespace Orvex::PipkinConsole
