#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"

namespace Orvex::HorlanLoop::LiveOps {

/// The main page's way to the live events.
class LiveOpsControl final : public PipkinConsole::PreferenceControl {
public:
    LiveOpsControl();
};

/// The time windows of all live events. It follows what the game itself does with them.
class LiveOpsPage final : public PipkinConsole::Page {
public:
    LiveOpsPage();

private:
    void Fill();
    void UpdateSlots();

    Engine::Ref<PipkinConsole::VisualControl> slotsContainer;
};

}  // namespace Orvex::HorlanLoop::LiveOps
