#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Moves the race to the treasure on.
class TreasureRacePage final : public Orvex::PipkinConsole::Page {
public:
    TreasureRacePage();
};

}  // namespace Contexts::Kernel::PipkinControls
