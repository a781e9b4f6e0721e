/*
 * Toggles a panel by fading its alpha. Pointer blocking and interactability switch at once,
 * through `SetShown`, which also stops a fade still running.
 */
#include "ui/kit/UISimplePanelShowByButton.h"

#include "engine/frame/Time.h"
#include "engine/input/Input.h"
#include "engine/motion/Tweens.h"

namespace UI {

constexpr float FadeTime = 0.35f;

void UISimplePanelShowByButton::Show() {
    if (isShown) return Hide();
    SetShown(true);
    shownFrame = Engine::Time::Frame();
    panelFade = Engine::Tweens::Alpha(panel, 1, FadeTime);
}

void UISimplePanelShowByButton::Hide() {
    SetShown(false);
    panelFade = Engine::Tweens::Alpha(panel, 0, FadeTime);
}

void UISimplePanelShowByButton::SetShown(bool on) {
    // Has to come before a new fade is started, or two tweens would drive the same alpha.
    panelFade.Kill();
    isShown = on;
    panel->SetBlocksPointer(on);
    panel->SetInteractable(on);
}

void UISimplePanelShowByButton::OnUpdate() {
    const bool isFirstFrame = shownFrame == Engine::Time::Frame();  // a quick tap is pressed and released in one frame
    if (supportBgCloseClick && isShown && !isFirstFrame && Engine::Input::WasPointerPressed()) Hide();
}

void UISimplePanelShowByButton::OnDisabled() {
    SetShown(false);
    // Set directly, so that a panel disabled halfway through a fade isn't left half visible.
    panel->SetAlpha(0);
}

}  // namespace UI
