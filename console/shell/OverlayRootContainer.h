#pragma once

#include "console/overlays/Toast.h"

#include <vector>

namespace Orvex::PipkinConsole {

/// Holds what lies above all pages: toasts, and popups in front of them. What closes is taken out, and gone.
class OverlayRootContainer final : public VisualControl {
public:
    OverlayRootContainer();

    void ShowOverlay(Engine::Own<Overlay> overlay);

    // The oldest first, with those that are on their way out.
    std::vector<Engine::Ref<Overlay>> GetOverlays() const;
    std::vector<Engine::Ref<Toast>> GetToasts() const;

private:
    void Hide(Overlay& overlay);

    Engine::Ref<VisualControl> toastContainer, overlayContainer;
};

}  // namespace Orvex::PipkinConsole
