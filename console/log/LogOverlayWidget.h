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

/// Shows short messages over the game for some seconds, the newest last. They come from code, not from the log.
class LogOverlayWidget final : public Overlay {
public:
    LogOverlayWidget();

    void Message(std::string message, SurfaceStyle style = SurfaceStyle::Flat);

    /// Seconds for which new messages stay on the screen.
    float MessageDisplayTime() const { return messageDisplayTime; }
    void SetMessageDisplayTime(float seconds) { messageDisplayTime = seconds; }

private:
    /// A no-op if the message is already fading out.
    void Hide(LogOverlayItem& item);

    float messageDisplayTime;
    std::vector<Engine::Ref<LogOverlayItem>> visibleItems;
};

}  // namespace Orvex::PipkinConsole
