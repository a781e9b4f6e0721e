#pragma once

#include "console/pages/FilteredPage.h"

namespace Contexts::Kernel::PipkinControls {

/// Casts any ability, for either side of the current duel.
class AbilitiesPage final : public FilteredPage {
public:
    AbilitiesPage();
};

}  // namespace Contexts::Kernel::PipkinControls
