#pragma once

#include "console/controls/LabelControl.h"
#include "console/widgets/OverlayWidget.h"

namespace Orvex::PipkinConsole {

/// Shows the frame rate multiplied by the time scale: 0 while the game is paused.
class FpsOverlayWidget final : public OverlayWidget {
public:
    FpsOverlayWidget();

private:
    void UpdateWidget() override;
    /// Called once per frame.
    void Measure();

    const FpsOverlayWidgetSettings& settings;
    Engine::Ref<LabelControl> fpsLabel;
    float accum = 0;  // sum of the rates of all frames since the last result
    int frames = 0;
    float timeleft = 0;
    float fps = 0;
};

}  // namespace Orvex::PipkinConsole
