#pragma once

#include "console/controls/ButtonControl.h"
#include "console/widgets/OverlayWidget.h"

namespace Orvex::PipkinConsole {

/// A button that appears when an error is logged, shows the number of errors and opens the log. After a press it stays
/// hidden until the next error.
class ConsoleOverlayWidget final : public OverlayWidget {
public:
    ConsoleOverlayWidget();

private:
    void UpdateWidget() override;

    const ConsoleOverlayWidgetSettings& settings;
    Engine::Ref<IconButtonControl> iconButton;
    Engine::Ref<BadgeControl> badge;
    int seenErrors = 0;  // the number of errors at the last press
    bool isShown = false;
};

}  // namespace Orvex::PipkinConsole
