/*
 * Animates a header and its blackout with tweens at fixed times. Opening takes 0.75 s, closing
 * 0.35 s.
 */
#include "ui/kit/forms/HeaderFormAnimation.h"

#include "engine/motion/Tweens.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void HeaderFormAnimation::AnimateOpening(Engine::Sequence& opening) {
    blackout->SetAlpha(0);
    header->SetAlpha(0);
    header->GetTransform().SetLocalScale(0.85f);
    opening.Insert(0, Tweens::Alpha(blackout, blackoutAlpha, 0.2f).SetEase(Ease::Linear));
    opening.Insert(0, Tweens::Alpha(header, 1, 0.2f).SetEase(Ease::Linear));
    // The scale tweens follow without a gap: up to 1.2 at 0.35 s, down to 0.95 at 0.6 s, then 1 at
    // 0.75 s. A changed duration means moving the later start times as well.
    opening.Insert(0, Tweens::Scale(header, 1.2f, 0.35f).SetEase(Ease::OutSine));
    opening.Insert(0.35f, Tweens::Scale(header, 0.95f, 0.25f).SetEase(Ease::InOutSine));
    opening.Insert(0.6f, Tweens::Scale(header, 1, 0.15f).SetEase(Ease::InOutSine));
}

void HeaderFormAnimation::AnimateClosing(Engine::Sequence& closing) {
    closing.Insert(0, Tweens::Alpha(blackout, 0, 0.25f).SetEase(Ease::Linear));
    closing.Insert(0, Tweens::Scale(header, 1.5f, 0.35f).SetEase(Ease::OutSine));
    closing.Insert(0, Tweens::Alpha(header, 0, 0.25f).SetEase(Ease::Linear));
}

}  // namespace UI
