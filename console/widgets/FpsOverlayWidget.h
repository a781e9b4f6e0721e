#pragma once

#include "console/controls/LabelControl.h"
#include "console/widgets/OverlayWidget.h"

namespace Orvex::PipkinConsole {

/// How many frames the game makes in a second of its own time: a paused game makes none.
class FpsOverlayWidget final : public OverlayWidget {
public:
    FpsOverlayWidget();

private:
    void UpdateWidget() override;
    /// Comes with each frame.
    void Measure();

    const FpsOverlayWidgetSettings& settings;
    Engine::Ref<LabelControl> fpsLabel;
    float accum = 0;  // the rates of all frames since the last result
    int frames = 0;
    float timeleft = 0;
    float fps = 0;
};

}  // namespace Orvex::PipkinConsole
