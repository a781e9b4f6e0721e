#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// What the player has of everything that is counted.
class ResourcesPage final : public Orvex::PipkinConsole::Page {
public:
    ResourcesPage();
};

}  // namespace Contexts::Kernel::PipkinControls
