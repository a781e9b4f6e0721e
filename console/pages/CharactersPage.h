#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// What the hero looks like, and in a duel the rival as well.
class CharactersPage final : public Orvex::PipkinConsole::Page {
public:
    CharactersPage();
};

}  // namespace Contexts::Kernel::PipkinControls
