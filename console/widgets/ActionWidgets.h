#pragma once

#include "console/controls/ButtonControl.h"

namespace Orvex::PipkinConsole {

/// For a page's header: opens the log, and counts the errors in it.
class OpenConsoleActionWidget final : public IconButtonControl {
public:
    OpenConsoleActionWidget();

private:
    void UpdateBadge();

    Engine::Ref<BadgeControl> badge;
};

/// For a page's header: from the dark theme to the light one, and back.
class SwitchThemeActionWidget final : public IconButtonControl {
public:
    SwitchThemeActionWidget();
};

}  // namespace Orvex::PipkinConsole
