#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Changes the current duel: ends it, sets health, charges staffs, deals a new hand.
class BattlePage final : public Orvex::PipkinConsole::Page {
public:
    BattlePage();
};

}  // namespace Contexts::Kernel::PipkinControls
