#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Who the player is, and what concerns the program as a whole.
class DebugPage final : public Orvex::PipkinConsole::Page {
public:
    DebugPage();
};

}  // namespace Contexts::Kernel::PipkinControls
