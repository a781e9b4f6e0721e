/*
 * Animates a tooltip's scale and alpha together under one tag, by which a new show or hide kills
 * the animation in progress. The object stays active until hiding has finished.
 */
#include "ui/kit/UITooltip.h"

#include "engine/input/Input.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace UI {

namespace Tweens = Engine::Tweens;

void UITooltip::Show() {
    // A hide still running would otherwise deactivate the object while it is being shown.
    Engine::Tween::Kill(tweenTarget);
    GetGameObject().SetActive(true);
    canvasGroup->SetAlpha(0);
    GetTransform().SetLocalScale(scaleFrom);
    Engine::Sequence showing(tweenTarget);
    showing.Insert(0, Tweens::Scale(this, 1, duration));
    showing.Insert(0, Tweens::Alpha(canvasGroup, 1, duration));
    tween = showing;
}

void UITooltip::Hide(bool instant) {
    Engine::Tween::Kill(tweenTarget);
    if (instant) {
        canvasGroup->SetAlpha(0);
        GetTransform().SetLocalScale(scaleFrom);
        GetGameObject().SetActive(false);
        return;
    }
    Engine::Sequence hiding(tweenTarget);
    hiding.Insert(0, Tweens::Scale(this, scaleFrom, duration));
    hiding.Insert(0, Tweens::Alpha(canvasGroup, 0, duration));
    tween = hiding.OnComplete([this] { GetGameObject().SetActive(false); });
}

void UITooltip::OnUpdate() {
    // Presses during an animation are ignored, so the one that opened the tooltip doesn't close
    // it, and a running hide isn't restarted.
    if (autohide && Engine::Input::WasPointerPressed() && !tween.IsPlaying()) Hide(false);
}

void UITooltipWithHeader::SetText(std::string text, std::string headerText) {
    label->SetText(std::move(text));
    // Whitespace alone counts as blank. This test has to come before the string is moved from.
    headerLabel->GetGameObject().SetActive(headerText.find_first_not_of(" \t\r\n") != std::string::npos);
    headerLabel->SetText(std::move(headerText));
}

}  // namespace UI
