#include "ui/rewards/UIChestBig.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "ui/kit/TweenHelpers.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void UIChestBig::ResetAnimation() {
    Engine::Tween::Kill(tweenTarget);
    icon->GetTransform().SetLocalEulerAngles({0, 0, 0});
    icon->GetGameObject().GetRect()->SetAnchoredPosition({0, 0});
    icon->GetTransform().SetLocalScale(1);
    icon->SetAlpha(1);
}

Engine::Tween UIChestBig::AnimateAppear() {
    ResetAnimation();
    icon->GetTransform().SetLocalScale(1.5f);
    group->SetAlpha(0);
    Engine::Sequence appearing(tweenTarget);
    appearing.AppendInterval(0.5f);
    appearing.Append(Tweens::Scale(icon, 0.9f, 0.25f).SetEase(Ease::OutSine));
    appearing.Join(Tweens::Alpha(group, 1, 0.15f).SetEase(Ease::Linear));
    appearing.Append(Tweens::Scale(icon, 1.05f, 0.3f).SetEase(Ease::InOutSine));
    appearing.Append(Tweens::Scale(icon, 1, 0.2f).SetEase(Ease::InOutSine));
    return appearing;
}

Engine::Tween UIChestBig::AnimateIdle() {
    ResetAnimation();
    return GameTweenHelpers::Breathe(icon, 1.1f, 0.9f, tweenTarget);
}

Engine::Tween UIChestBig::AnimatePop() {
    ResetAnimation();
    Engine::Sequence jump(tweenTarget);
    const auto add = [&](glm::vec3 scale, float height, float seconds, Ease ease) {
        jump.Append(Tweens::Scale(icon, scale, seconds).SetEase(ease));
        jump.Join(Tweens::AnchoredPosition(icon, {0, height}, seconds).SetEase(ease));
    };
    add({0.85f, 1.15f, 1}, 65, 0.09f, Ease::OutSine);
    add({1.1f, 0.9f, 1}, -35, 0.2f, Ease::InOutSine);
    add({1, 1, 1}, 0, 0.2f, Ease::InOutSine);
    jump.OnComplete([this] { AnimateIdle(); });
    return jump;
}

Engine::Tween UIChestBig::AnimateOpen() {
    ResetAnimation();
    Engine::Sequence opening(tweenTarget);
    opening.Append(Tweens::Scale(icon, 1.2f, 0.2f).SetEase(Ease::OutSine));
    opening.Append([this] {
        if (openEffect) openEffect->Play();
    });
    opening.Append(Tweens::Scale(icon, 0.4f, 0.3f).SetEase(Ease::InSine));
    opening.Join(Tweens::Alpha(icon, 0, 0.3f).SetEase(Ease::Linear));
    return opening;
}

void UIChestBig::HideInstant() {
    StopAnims();
    GetGameObject().SetActive(false);
}

}  // namespace UI
