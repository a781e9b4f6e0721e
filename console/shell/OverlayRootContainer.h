#pragma once

#include "console/overlays/Toast.h"

#include <vector>

namespace Orvex::PipkinConsole {

/// Holds the overlays above all pages: toasts, and popups in front of them. Closed overlays are removed and destroyed.
class OverlayRootContainer final : public VisualControl {
public:
    OverlayRootContainer();

    void ShowOverlay(Engine::Own<Overlay> overlay);

    // The oldest first, including those that are still fading out.
    std::vector<Engine::Ref<Overlay>> GetOverlays() const;
    std::vector<Engine::Ref<Toast>> GetToasts() const;

private:
    void Hide(Overlay& overlay);

    Engine::Ref<VisualControl> toastContainer, overlayContainer;
};

}  // namespace Orvex::PipkinConsole
