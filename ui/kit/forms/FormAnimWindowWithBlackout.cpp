/*
 * Adds a window's fade and scaling, and the fade of its blackout, to the sequence it is given.
 * They all start at time 0 and run side by side, each with its own duration.
 */
#include "ui/kit/forms/FormAnimWindowWithBlackout.h"

#include "engine/motion/Tweens.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void FormAnimWindowWithBlackout::AnimateOpening(Engine::Sequence& opening) {
    if (!IsReopening()) {  // restarting from transparent between two rewards would show the screen behind
        group->SetAlpha(0);
        group->GetTransform().SetLocalScale(inScale);
        blackout->SetAlpha(0);
    }
    // When reopening, these tweens carry on from the current look.
    opening.Insert(0, Tweens::Alpha(group, 1, fadeInTime).SetEase(Ease::Linear));
    opening.Insert(0, Tweens::Scale(group, 1, fadeInTime).SetEase(inScaleEase));
    opening.Insert(0, Tweens::Alpha(blackout, blackoutAlpha, blackoutFadeTime));
}

void FormAnimWindowWithBlackout::AnimateClosing(Engine::Sequence& closing) {
    closing.Insert(0, Tweens::Alpha(group, 0, fadeOutTime).SetEase(Ease::Linear));
    closing.Insert(0, Tweens::Scale(group, outScale, fadeOutTime).SetEase(outScaleEase));
    // By default the blackout is gone at 0.3 s, before the window at 0.5 s.
    closing.Insert(0, Tweens::Alpha(blackout, 0, blackoutFadeTime));
}

}  // namespace UI
