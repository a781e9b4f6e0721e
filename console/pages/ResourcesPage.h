#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Shows and changes the player's currencies, cups and experience.
class ResourcesPage final : public Orvex::PipkinConsole::Page {
public:
    ResourcesPage();
};

}  // namespace Contexts::Kernel::PipkinControls
