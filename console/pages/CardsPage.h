#pragma once

#include "console/pages/FilteredPage.h"

namespace Contexts::Kernel::PipkinControls {

/// Changes the grades and fragments of the player's cards.
class CardsPage final : public FilteredPage {
public:
    CardsPage();
};

}  // namespace Contexts::Kernel::PipkinControls
