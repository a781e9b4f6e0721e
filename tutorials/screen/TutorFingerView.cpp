#include "tutorials/screen/TutorFingerView.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace Tutorials {

using Engine::Sequence;
using Engine::Tween;
namespace Tweens = Engine::Tweens;

void TutorFingerView::Show(Mode fingerMode, float appearingDelay, Direction dir) {
    Tweens::Call(appearingDelay, [this, fingerMode, dir] { Play(fingerMode, dir); }).SetKey(tweenTarget).SetUnscaled();
}

void TutorFingerView::Show(
    Mode fingerMode, const ObjectTransform& originTransform, float appearingDelay, Direction dir) {
    originTransform.Apply(GetRect());
    Show(fingerMode, appearingDelay, dir);
}

void TutorFingerView::Show(
    Mode fingerMode, const ObjectTransform& originTransform, const std::vector<glm::vec2>& path, float appearingDelay,
    Direction dir) {
    constexpr float StepDuration = 0.4f;
    Show(fingerMode, originTransform, appearingDelay, dir);
    Sequence movement(moveTarget);
    for (const auto point : path) {
        movement.Append(Tweens::AnchoredPosition(this, point, StepDuration).SetEase(Engine::Ease::Linear));
    }
    movement.SetEndless();
}

void TutorFingerView::MoveTo(const ObjectTransform& target, Engine::Ease ease, float moveDuration, float holdDuration) {
    Tween::Complete(moveTarget);
    Tween::Kill(moveTarget);
    auto& rect = GetRect();
    const auto origin = rect.AnchoredPosition();
    target.Apply(rect);
    const auto end = rect.AnchoredPosition();
    rect.SetAnchoredPosition(origin);

    Sequence movement(moveTarget);
    movement.AppendInterval(holdDuration);
    movement.Append(Tweens::AnchoredPosition(this, end, moveDuration).SetEase(ease));
    movement.AppendInterval(holdDuration);
    movement.Append([this, origin] {
        GetRect().SetAnchoredPosition(origin);
        RestartIdle();
    });
    movement.SetUnscaled().SetEndless();
}

void TutorFingerView::Hide() {
    Tween::Kill(tweenTarget);
    Tween::Complete(moveTarget);
    Tween::Kill(moveTarget);
    GetGameObject().SetActive(false);
}

void TutorFingerView::RestartIdle() { GetComponent<Engine::Animator>()->Play("finger_idle"); }

void TutorFingerView::Play(Mode mode, Direction dir) {
    GetTransform().SetLocalEulerAngles({0, 0, static_cast<float>(dir)});
    GetGameObject().SetActive(true);
    const auto animator = GetComponent<Engine::Animator>();
    animator->SetBool("doubletap", mode == Mode::DoubleTap);
    animator->SetBool("drag", mode == Mode::Drag);
}

void TutorFingerView::OnDestroyed() {
    Tween::Kill(tweenTarget);
    Tween::Kill(moveTarget);
}

}  // namespace Tutorials
