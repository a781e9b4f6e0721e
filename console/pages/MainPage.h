#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// The console's first page: everything else is opened from here.
class MainPage final : public Orvex::PipkinConsole::Page {
public:
    MainPage();
};

}  // namespace Contexts::Kernel::PipkinControls
