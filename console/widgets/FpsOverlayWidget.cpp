/*
 * Measures the frame rate in each frame and displays the latest finished average. Measure fills
 * the sums and sets fps once an interval has run out; UpdateWidget only formats that value and
 * applies the settings.
 */
#include "console/widgets/FpsOverlayWidget.h"

#include "console/controls/New.h"
#include "engine/frame/Time.h"
#include "engine/values/Format.h"

namespace Orvex::PipkinConsole {

FpsOverlayWidget::FpsOverlayWidget() : settings(PipkinSettings::Singleton()->fpsOverlayWidget) {
    AddToClassList("fps-overlay-widget");
    fpsLabel = &AddControl(New<LabelControl>().WithClassName("fps-label"));
    constexpr double EachFrame = 1;
    RootVisualElement().Every(EachFrame, [this] { Measure(); });
    UpdateWidget();
}

void FpsOverlayWidget::Measure() {
    const float elapsed = Engine::Time::UnscaledDelta();
    // A frame without elapsed time would cause a division by zero below.
    if (elapsed <= 0) return;
    timeleft -= elapsed;
    accum += Engine::Time::Scale() / elapsed;
    ++frames;
    if (timeleft > 0) return;
    // This is the mean of the frames' rates: at time scale 1, frames of 0.01 and 0.03 seconds give
    // about 66.7, not 50.
    fps = accum / static_cast<float>(frames);
    timeleft = settings.updateInterval;
    accum = 0;
    frames = 0;
}

void FpsOverlayWidget::UpdateWidget() {
    SetDisplay(settings.enabled);
    if (!settings.enabled) return;
    UpdatePosition(*fpsLabel, settings);
    auto& style = fpsLabel->Style();
    style.Set(&Engine::ElementStyle::fontSize, settings.fontSize);
    style.Set(&Engine::ElementStyle::color, settings.color);
    style.Set(&Engine::ElementStyle::backgroundColor, settings.backgroundColor);
    fpsLabel->SetText(Engine::Format("{0:#,0.00} FPS", fps));
}

}  // namespace Orvex::PipkinConsole
