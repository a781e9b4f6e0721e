#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Changes the look of the hero, and in a duel also that of the rival.
class CharactersPage final : public Orvex::PipkinConsole::Page {
public:
    CharactersPage();
};

}  // namespace Contexts::Kernel::PipkinControls
