#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/Tween.h"

namespace UI {

/// A click on its object shows a panel, the next one hides it.
class UISimplePanelShowByButton final : public Engine::Component, public Engine::IClickHandler {
public:
    /// Hides the panel when it is shown already.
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
    bool supportBgCloseClick = false;  // any press hides it

    bool isShown = false;
    int shownIn = 0;  // the frame
    Engine::Tween panelFade;

    BOOST_DESCRIBE_CLASS(UISimplePanelShowByButton, (Engine::Component), (Show, Hide), (), (panel, supportBgCloseClick))
};

}  // namespace UI
