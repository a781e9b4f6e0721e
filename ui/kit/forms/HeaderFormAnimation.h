#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

namespace UI {

/// An announcement over a darkened screen: the header bounces in, and grows while it fades out.
class HeaderFormAnimation : public SequenceFormAnimation {
protected:
    void CaptureInitialLook() override { blackoutAlpha = blackout->Alpha(); }
    void AnimateOpening(Engine::Sequence& opening) override;
    void AnimateClosing(Engine::Sequence& closing) override;

    Engine::Ref<Engine::CanvasGroup> header;
    Engine::Ref<Engine::Image> blackout;

private:
    float blackoutAlpha = 1;

    BOOST_DESCRIBE_CLASS(HeaderFormAnimation, (SequenceFormAnimation), (), (header, blackout), ())
};

/// The animation of `NewArenaForm`.
class NewArenaFormAnim final : public HeaderFormAnimation {
    BOOST_DESCRIBE_CLASS(NewArenaFormAnim, (HeaderFormAnimation), (), (), ())
};

}  // namespace UI
