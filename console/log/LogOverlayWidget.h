#pragma once

#include "console/controls/LabelControl.h"
#include "console/overlays/Overlay.h"

#include <string>
#include <vector>

namespace Orvex::PipkinConsole {

/// One short message, in the colour of its style.
class LogOverlayItem final : public VisualControl, public WithSurfaceStyle {
public:
    LogOverlayItem();

    ReactiveText& Text() const { return label->Text(); }
    void SetText(ReactiveText text) { label->SetText(std::move(text)); }

private:
    Engine::Ref<LabelControl> label;
};

/// Flashes short messages over the game, the newest last. Code writes them; what is logged does not come here.
class LogOverlayWidget final : public Overlay {
public:
    LogOverlayWidget();

    void Message(std::string message, SurfaceStyle style = SurfaceStyle::Flat);

    /// Seconds that messages stay from now on.
    float MessageDisplayTime() const { return messageDisplayTime; }
    void SetMessageDisplayTime(float seconds) { messageDisplayTime = seconds; }

private:
    /// Does nothing to one that fades already.
    void Hide(LogOverlayItem& item);

    float messageDisplayTime;
    std::vector<Engine::Ref<LogOverlayItem>> staying;
};

}  // namespace Orvex::PipkinConsole
