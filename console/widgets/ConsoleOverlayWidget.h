#pragma once

#include "console/controls/ButtonControl.h"
#include "console/widgets/OverlayWidget.h"

namespace Orvex::PipkinConsole {

/// Comes when something has gone wrong, with the number of errors, and leads to the log. Once pressed it stays away
/// until the next error.
class ConsoleOverlayWidget final : public OverlayWidget {
public:
    ConsoleOverlayWidget();

private:
    void UpdateWidget() override;

    const ConsoleOverlayWidgetSettings& settings;
    Engine::Ref<IconButtonControl> iconButton;
    Engine::Ref<BadgeControl> badge;
    int seenErrors = 0;  // when it was last pressed
    bool isShown = false;
};

}  // namespace Orvex::PipkinConsole
