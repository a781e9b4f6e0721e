#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"

namespace Orvex::HorlanLoop::LiveOps {

/// The row of the main page that opens the `LiveOpsPage`.
class LiveOpsControl final : public PipkinConsole::PreferenceControl {
public:
    LiveOpsControl();
};

/// Lists the time windows of all live events, and updates when the game changes them.
class LiveOpsPage final : public PipkinConsole::Page {
public:
    LiveOpsPage();

private:
    void Fill();
    void UpdateSlots();

    Engine::Ref<PipkinConsole::VisualControl> slotsContainer;
};

}  // namespace Orvex::HorlanLoop::LiveOps
