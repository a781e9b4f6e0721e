#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Adds chests of the current arena, and advances the quest chest.
class ChestsPage final : public Orvex::PipkinConsole::Page {
public:
    ChestsPage();
};

}  // namespace Contexts::Kernel::PipkinControls
