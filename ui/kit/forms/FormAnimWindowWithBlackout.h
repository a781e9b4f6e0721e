/*
 * Holds the durations, scales and eases of a window's opening and closing. The darkness of the
 * blackout has no setting here: it is read from the image.
 */
#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Ease.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

namespace UI {

/// Fades and scales a window in and out over a darkened screen.
class FormAnimWindowWithBlackout final : public SequenceFormAnimation {
protected:
    // Has to run before `AnimateOpening` sets the blackout to 0, or that 0 would become the alpha
    // to fade to.
    void CaptureInitialLook() override { blackoutAlpha = blackout->Alpha(); }
    void AnimateOpening(Engine::Sequence& opening) override;
    void AnimateClosing(Engine::Sequence& closing) override;

private:
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Ref<Engine::Image> blackout;
    float fadeInTime = 0.5f;
    // At 1 the window opens without scaling, whatever the ease.
    float inScale = 1;
    Engine::Ease inScaleEase = Engine::Ease::Linear;
    float fadeOutTime = 0.5f;
    float outScale = 1.2f;
    Engine::Ease outScaleEase = Engine::Ease::InOutSine;
    float blackoutFadeTime = 0.3f;

    float blackoutAlpha = 1;

    BOOST_DESCRIBE_CLASS(
        FormAnimWindowWithBlackout, (SequenceFormAnimation), (), (),
        (group, blackout, fadeInTime, inScale, inScaleEase, fadeOutTime, outScale, outScaleEase, blackoutFadeTime))
};

}  // namespace UI
