/*
 * Switches a key on with a short landing animation, or off without one.
 */
#include "ui/defenders/SmallKeyUI.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace UI::DefenderChest {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void SmallKeyUI::SetIsActive(bool value, float delay) {
    // Callers may repeat the current state on each refresh; returning here keeps a running
    // animation from starting over.
    if (value == isActive) return;
    isActive = value;
    Engine::Tween::Kill(this);
    collectedImage->GetGameObject().SetActive(isActive);
    if (isActive) ShowKeyAnimated(delay);
}

void SmallKeyUI::ShowKeyAnimated(float delay) {
    collectedImage->SetColor({1, 1, 1, 0});
    collectedImage->GetTransform().SetLocalScale(1.25f);
    // After the delay the key shrinks onto the bar in 0.25 s, the effect plays, and a small bounce
    // of 0.3 s settles it at scale 1.
    Engine::Sequence landing(this);
    landing.AppendInterval(delay);
    landing.Append(Tweens::Scale(collectedImage, 0.9f, 0.25f).SetEase(Ease::OutSine));
    landing.Join(Tweens::Alpha(collectedImage, 1, 0.15f));
    landing.Append([this] { landFx->Play(); });
    landing.Append(Tweens::Scale(collectedImage, 1.05f, 0.2f).SetEase(Ease::InOutSine));
    landing.Append(Tweens::Scale(collectedImage, 1, 0.1f).SetEase(Ease::InOutSine));
}

}  // namespace UI::DefenderChest
