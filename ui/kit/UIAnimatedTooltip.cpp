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
    Sequence all(tweenTarget);
    all.Append(AnimateAppear());
    all.AppendInterval(duration);
    all.Append(AnimateDisappear());
    return all;
}

Sequence UIAnimatedTooltip::AnimateAppear() {
    Sequence arrival(tweenTarget);
    if (!canvasGroup || !root) return arrival;
    canvasGroup->SetAlpha(0);
    root->SetLocalScale(0.75f);
    arrival.Append(Tweens::Scale(root, 1.25f, 0.25f).SetEase(Ease::OutSine));
    arrival.Join(Tweens::Alpha(canvasGroup, 1, 0.1f));
    arrival.Append(Tweens::Scale(root, 0.9f, 0.25f).SetEase(Ease::InOutSine));
    arrival.Append(Tweens::Scale(root, 1, 0.25f).SetEase(Ease::InOutSine));
    return arrival;
}

Sequence UIAnimatedTooltip::AnimateDisappear() {
    Sequence leave(tweenTarget);
    if (!canvasGroup || !root) return leave;
    leave.Append(Tweens::Scale(root, 1.1f, 0.25f).SetEase(Ease::OutSine));
    leave.Append(Tweens::Scale(root, 0.85f, 0.25f).SetEase(Ease::InSine));
    leave.Join(Tweens::Alpha(canvasGroup, 0, 0.2f));
    return leave;
}

void UIAnimatedTooltip::InstantHide() {
    Engine::Tween::Complete(tweenTarget);
    if (canvasGroup) canvasGroup->SetAlpha(0);
}

}  // namespace UI
