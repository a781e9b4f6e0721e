#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Chests of the arena in play, and the chest above the quests.
class ChestsPage final : public Orvex::PipkinConsole::Page {
public:
    ChestsPage();
};

}  // namespace Contexts::Kernel::PipkinControls
