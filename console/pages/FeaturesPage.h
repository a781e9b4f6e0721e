#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Which parts of the game are open. What is opened or shut here stays so, whatever the game's rules say.
class FeaturesPage final : public Orvex::PipkinConsole::Page {
public:
    FeaturesPage();

private:
    void UpdateSlots();

    Engine::Ref<Orvex::PipkinConsole::VisualControl> slotsContainer;
};

}  // namespace Contexts::Kernel::PipkinControls
