#include "tutorials/screen/TutorHoleView.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace Tutorials {

using Engine::Tween;

void TutorHoleView::Show(glm::vec2 localPos, glm::vec2 localSize, bool animated, std::optional<glm::vec4> frameColor) {
    Tween::Kill(tweenTarget);
    GetGameObject().SetActive(true);
    GetTransform().SetLocalPosition(glm::vec3(localPos, 0));
    trfm->SetSize(localSize);
    mask->SetEnabled(true);
    circle->SetColor(frameColor.value_or(glm::vec4(1)));
    scaler->SetLocalScale(1);
    if (animated) StartAnimate();
}

void TutorHoleView::Hide() {
    Tween::Kill(tweenTarget);
    GetGameObject().SetActive(false);
}

void TutorHoleView::StartAnimate() {
    constexpr float HalfBeat = 1;
    Engine::Sequence beat(tweenTarget);
    beat.Append(Engine::Tweens::Scale(scaler, pulse, HalfBeat).SetEase(Engine::Ease::InOutSine));
    beat.Append(Engine::Tweens::Scale(scaler, 1, HalfBeat).SetEase(Engine::Ease::InOutSine));
    beat.SetUnscaled().SetEndless();
}

}  // namespace Tutorials
