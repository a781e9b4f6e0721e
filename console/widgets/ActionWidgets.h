#pragma once

#include "console/controls/ButtonControl.h"

namespace Orvex::PipkinConsole {

/// A button for a page's header that opens the log and shows the number of errors.
class OpenConsoleActionWidget final : public IconButtonControl {
public:
    OpenConsoleActionWidget();

private:
    void UpdateBadge();

    Engine::Ref<BadgeControl> badge;
};

/// A button for a page's header that switches between the dark and the light theme.
class SwitchThemeActionWidget final : public IconButtonControl {
public:
    SwitchThemeActionWidget();
};

}  // namespace Orvex::PipkinConsole
