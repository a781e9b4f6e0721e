#pragma once

#include "console/controls/ButtonControl.h"
#include "console/widgets/OverlayWidget.h"

namespace Orvex::PipkinConsole {

/// The home button, which opens the console. The subscriber decides what opens; without one the button is hidden.
class PipkinOverlayWidget final : public OverlayWidget {
public:
    PipkinOverlayWidget();

    Engine::Subscription SubscribeClicked(std::function<void()> handler) {
        return iconButton->SubscribeClicked(std::move(handler), &InteractableControl::SetDisplay);
    }

private:
    void UpdateWidget() override;

    const PipkinOverlayWidgetSettings& settings;
    Engine::Ref<IconButtonControl> iconButton;
};

}  // namespace Orvex::PipkinConsole
