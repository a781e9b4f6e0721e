#pragma once

#include "console/controls/Page.h"
#include "console/overlays/Overlay.h"

/// What the console publishes about itself.
namespace Orvex::PipkinConsole::PipkinEvents {

/// It is now the page that is seen.
struct PageOpenedEvent {
    Engine::Ref<PipkinConsole::Page> Page;
};
/// It is no longer seen: covered by another one, or taken out.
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
