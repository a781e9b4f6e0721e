#pragma once

#include "console/pages/FilteredPage.h"

namespace Contexts::Kernel::PipkinControls {

/// Everything that can be cast, for either side of the running duel.
class AbilitiesPage final : public FilteredPage {
public:
    AbilitiesPage();
};

}  // namespace Contexts::Kernel::PipkinControls
