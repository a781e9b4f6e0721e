#include "ui/kit/UIBadgeView.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void UIBadgeView::Show() {
    if (isShown) return Pulse();
    isShown = true;
    Engine::Tween::Kill(tweenTarget);
    canvasGroup->SetAlpha(0);
    GetTransform().SetLocalScale(scaleFrom);
    Engine::Sequence showing(tweenTarget);
    showing.Insert(0, Tweens::Scale(this, 1, duration));
    showing.Insert(0, Tweens::Alpha(canvasGroup, 1, duration));
    showing.OnComplete([this] { Pulse(); });
}

void UIBadgeView::Pulse() {
    if (!pulseIfShown || pulseTween.IsPlaying()) return;
    canvasGroup->SetAlpha(1);
    GetTransform().SetLocalScale(1);
    Engine::Sequence pulse(tweenTarget);
    pulse.AppendInterval(0.5f);
    pulse.Append(Tweens::Scale(this, 0.85f, 0.2f).SetEase(Ease::OutSine));
    pulse.Append(Tweens::Scale(this, 1.25f, 0.25f).SetEase(Ease::OutSine));
    pulse.Append(Tweens::Scale(this, 0.95f, 0.2f).SetEase(Ease::InOutSine));
    pulse.Append(Tweens::Scale(this, 1, 0.15f).SetEase(Ease::InOutSine));
    pulseTween = pulse.SetEndless();
}

void UIBadgeView::Hide(bool instant) {
    if (!isShown) return;
    isShown = false;
    Engine::Tween::Kill(tweenTarget);
    if (instant) {
        canvasGroup->SetAlpha(0);
        GetTransform().SetLocalScale(scaleFrom);
        return;
    }
    Engine::Sequence hiding(tweenTarget);
    hiding.Insert(0, Tweens::Scale(this, scaleFrom, duration));
    hiding.Insert(0, Tweens::Alpha(canvasGroup, 0, duration));
}

void UIBadgeView::ShowCount(int count, bool hideInstantly) {
    if (count <= 0) return Hide(hideInstantly);
    SetValue(std::to_string(count));
    Show();
}

}  // namespace UI
