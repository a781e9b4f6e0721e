#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Advances or finishes the treasure race.
class TreasureRacePage final : public Orvex::PipkinConsole::Page {
public:
    TreasureRacePage();
};

}  // namespace Contexts::Kernel::PipkinControls
