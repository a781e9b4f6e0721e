#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

namespace UI {

/// Announces something over a darkened screen: its header swings in, and grows away at the end.
class HeaderFormAnimation : public SequenceFormAnimation {
protected:
    void ReadRestingLook() override { blackoutAlpha = blackout->Alpha(); }
    void FillOpening(Engine::Sequence& opening) override;
    void FillClosing(Engine::Sequence& closing) override;

    Engine::Ref<Engine::CanvasGroup> header;
    Engine::Ref<Engine::Image> blackout;

private:
    float blackoutAlpha = 1;

    BOOST_DESCRIBE_CLASS(HeaderFormAnimation, (SequenceFormAnimation), (), (header, blackout), ())
};

/// A new arena has been reached.
class NewArenaFormAnim final : public HeaderFormAnimation {
    BOOST_DESCRIBE_CLASS(NewArenaFormAnim, (HeaderFormAnimation), (), (), ())
};

}  // namespace UI
