#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Facts about the player, and actions for the whole program, such as resetting all progress.
class DebugPage final : public Orvex::PipkinConsole::Page {
public:
    DebugPage();
};

}  // namespace Contexts::Kernel::PipkinControls
