#pragma once

#include "console/controls/Page.h"
#include "console/overlays/Overlay.h"

/// The events that the console publishes.
namespace Orvex::PipkinConsole::PipkinEvents {

/// The page has become the visible one.
struct PageOpenedEvent {
    Engine::Ref<PipkinConsole::Page> Page;
};
/// The page is no longer visible: covered by another one, or closed.
struct PageClosedEvent {
    Engine::Ref<PipkinConsole::Page> Page;
};
struct OverlayOpenedEvent {
    Engine::Ref<PipkinConsole::Overlay> Overlay;
};
struct OverlayClosedEvent {
    Engine::Ref<PipkinConsole::Overlay> Overlay;
};

}  // namespace Orvex::PipkinConsole::PipkinEvents
