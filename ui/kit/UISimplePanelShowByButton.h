#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/Tween.h"

namespace UI {

/// Shows a panel when its object is clicked, and hides it at the next click.
class UISimplePanelShowByButton final : public Engine::Component, public Engine::IClickHandler {
public:
    /// Hides the panel if it is already shown.
    void Show();
    void Hide();
    bool IsShown() const { return isShown; }

    void OnClick(const Engine::PointerEvent&) override { Show(); }

protected:
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void SetShown(bool on);

    Engine::Ref<Engine::CanvasGroup> panel;
    bool supportBgCloseClick = false;  // a press anywhere hides the panel

    bool isShown = false;
    int shownFrame = 0;  // frame in which the panel was shown
    Engine::Tween panelFade;

    BOOST_DESCRIBE_CLASS(UISimplePanelShowByButton, (Engine::Component), (Show, Hide), (), (panel, supportBgCloseClick))
};

}  // namespace UI
