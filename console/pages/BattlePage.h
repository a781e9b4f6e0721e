#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// The running duel: its end, both sides' health and staffs, and a new hand.
class BattlePage final : public Orvex::PipkinConsole::Page {
public:
    BattlePage();
};

}  // namespace Contexts::Kernel::PipkinControls
