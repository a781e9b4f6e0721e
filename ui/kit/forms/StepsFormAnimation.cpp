#include "ui/kit/forms/StepsFormAnimation.h"

#include "engine/motion/Tweens.h"

namespace UI {

void StepsFormAnimation::AnimateOpening(Engine::Sequence& opening) {
    canvasGroup->SetAlpha(0);
    opening.Append(Engine::Tweens::Alpha(canvasGroup, 1, 0.2f));
    float at = 0.05f;
    for (const auto& step : {step1, step2, step3}) {
        step->SetAlpha(0);
        opening.Insert(at, Engine::Tweens::Alpha(step, 1, 0.2f).SetEase(Engine::Ease::Linear));
        at += 0.1f;
    }
}

}  // namespace UI
