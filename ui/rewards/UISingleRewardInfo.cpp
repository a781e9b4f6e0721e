/*
 * Builds the two entrance animations, one that drops the reward in place and one that brings it
 * out of a chest. Each kills the tweens under the shared tag, sets the starting pose at once, then
 * lays out a sequence by absolute times and hands the texts to AnimateTexts.
 */
#include "ui/rewards/UISingleRewardInfo.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace UI::Chests {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

Engine::Tween UISingleRewardInfo::AnimateApper() {
    Engine::Tween::Kill(tweenTarget);
    // Setup leaves the canvas opaque, so without this the reward would be visible before its fade.
    canvasGroup->SetAlpha(0);
    movingRoot->SetLocalScale(1.25f);
    Engine::Sequence appearing(tweenTarget);
    appearing.Insert(0, [this] { landingParticles->Play(); });
    appearing.Insert(0, Tweens::Alpha(canvasGroup, 1, 0.1f));
    // Each scale step starts as the last one ends: 1.25 to 0.8 at 0.2 s, 1.1 at 0.5, 0.95 at 0.8
    // and 1 at 0.95. Changing one duration means shifting the later start times.
    appearing.Insert(0, Tweens::Scale(movingRoot, 0.8f, 0.2f).SetEase(Ease::OutSine));
    appearing.Insert(0.2f, Tweens::Scale(movingRoot, 1.1f, 0.3f).SetEase(Ease::InOutSine));
    appearing.Insert(0.5f, Tweens::Scale(movingRoot, 0.95f, 0.3f).SetEase(Ease::InOutSine));
    appearing.Insert(0.8f, Tweens::Scale(movingRoot, 1, 0.15f).SetEase(Ease::InOutSine));
    AnimateTexts(appearing, 0.3f, textBlock);
    return appearing;
}

Engine::Tween UIChestRewardInfo::AnimateApper() {
    Engine::Tween::Kill(tweenTarget);
    canvasGroup->SetAlpha(0);
    movingRoot->SetPosition(chestRoot->Position());
    movingRoot->SetLocalScale(0.3f);
    movingRoot->SetLocalEulerAngles({0, 75, 0});
    Engine::Sequence appearing(tweenTarget);
    appearing.Insert(0, Tweens::Alpha(canvasGroup, 1, 0.05f));
    // Stops first at x = 0 on the final height, so the later move is purely horizontal: a rest
    // position of (300, -40) gives (0, -40) first.
    appearing.Insert(0, Tweens::AnchoredPosition(movingRoot, {0, restPosition.y}, 0.2f).SetEase(Ease::OutSine));
    appearing.Insert(0, Tweens::Scale(movingRoot, 1, 0.2f).SetEase(Ease::OutSine));
    appearing.Insert(0, Tweens::LocalEulerAngles(movingRoot, {0, 0, 0}, 0.4f).SetEase(Ease::InOutSine));
    appearing.Insert(0.2f, [this] { landingParticles->Play(); });
    appearing.Insert(0.65f, Tweens::AnchoredPosition(movingRoot, restPosition, 0.35f).SetEase(Ease::InOutSine));
    // Starts with the sideways move, which ends at 1.0 s; a card's name finishes at 1.15.
    AnimateTexts(appearing, 0.65f, textBlock);
    return appearing;
}

}  // namespace UI::Chests
