#pragma once

#include "console/controls/Page.h"

namespace Contexts::Kernel::PipkinControls {

/// Enables and disables features of the game. Features switched here stay so, whatever the game's rules say.
class FeaturesPage final : public Orvex::PipkinConsole::Page {
public:
    FeaturesPage();

private:
    void UpdateSlots();

    Engine::Ref<Orvex::PipkinConsole::VisualControl> slotsContainer;
};

}  // namespace Contexts::Kernel::PipkinControls
