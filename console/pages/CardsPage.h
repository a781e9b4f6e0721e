#pragma once

#include "console/pages/FilteredPage.h"

namespace Contexts::Kernel::PipkinControls {

/// The player's collection: grades and fragments, of one card or of all.
class CardsPage final : public FilteredPage {
public:
    CardsPage();
};

}  // namespace Contexts::Kernel::PipkinControls
