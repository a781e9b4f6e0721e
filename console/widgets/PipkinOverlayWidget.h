#pragma once

#include "console/controls/ButtonControl.h"
#include "console/widgets/OverlayWidget.h"

namespace Orvex::PipkinConsole {

/// The button that leads into the console. What opens is up to whoever listens; until somebody does, there is none.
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
