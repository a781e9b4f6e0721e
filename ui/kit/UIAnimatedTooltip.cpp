#include "ui/kit/UIAnimatedTooltip.h"

#include "engine/motion/Tweens.h"
#include "game/shared/Layouts.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;
using Engine::Sequence;

void UIAnimatedTooltip::SetText(std::string text) {
    label->SetText(std::move(text));
    if (root) GameUtils::ForceRebuildLayouts(root->GetGameObject());
}

Sequence UIAnimatedTooltip::Animate(float duration) {
    Sequence animation(tweenTarget);
    animation.Append(AnimateAppear());
    animation.AppendInterval(duration);
    animation.Append(AnimateDisappear());
    return animation;
}

Sequence UIAnimatedTooltip::AnimateAppear() {
    Sequence appearing(tweenTarget);
    if (!canvasGroup || !root) return appearing;
    canvasGroup->SetAlpha(0);
    root->SetLocalScale(0.75f);
    appearing.Append(Tweens::Scale(root, 1.25f, 0.25f).SetEase(Ease::OutSine));
    appearing.Join(Tweens::Alpha(canvasGroup, 1, 0.1f));
    appearing.Append(Tweens::Scale(root, 0.9f, 0.25f).SetEase(Ease::InOutSine));
    appearing.Append(Tweens::Scale(root, 1, 0.25f).SetEase(Ease::InOutSine));
    return appearing;
}

Sequence UIAnimatedTooltip::AnimateDisappear() {
    Sequence disappearing(tweenTarget);
    if (!canvasGroup || !root) return disappearing;
    disappearing.Append(Tweens::Scale(root, 1.1f, 0.25f).SetEase(Ease::OutSine));
    disappearing.Append(Tweens::Scale(root, 0.85f, 0.25f).SetEase(Ease::InSine));
    disappearing.Join(Tweens::Alpha(canvasGroup, 0, 0.2f));
    return disappearing;
}

void UIAnimatedTooltip::InstantHide() {
    Engine::Tween::Complete(tweenTarget);
    if (canvasGroup) canvasGroup->SetAlpha(0);
}

}  // namespace UI
