#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

namespace UI {

/// The animation of an explanation: its three steps appear in quick succession.
class StepsFormAnimation : public SequenceFormAnimation {
protected:
    void AnimateOpening(Engine::Sequence& opening) override;
    void AnimateClosing(Engine::Sequence&) override {}

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::CanvasGroup> step1, step2, step3;

    BOOST_DESCRIBE_CLASS(StepsFormAnimation, (SequenceFormAnimation), (), (), (canvasGroup, step1, step2, step3))
};

}  // namespace UI
