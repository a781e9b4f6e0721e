#include "ui/kit/forms/ResultFormAnimations.h"

#include "engine/motion/Tweens.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::CanvasGroup;
using Engine::Ease;

void ResultFormAnimation::AnimateOpening(Engine::Sequence& opening) {
    rootGroup->SetAlpha(0);
    opening.Append(Tweens::Alpha(rootGroup, 1, 0.35f).SetEase(Ease::Linear));
    opening.AppendInterval(1.15f);
}

/// Fades slowly at first, so that the screen stays dark until the next form has darkened it.
void ResultFormAnimation::AnimateClosing(Engine::Sequence& closing) {
    closing.Append(Tweens::Alpha(rootGroup, 0, 0.4f).SetEase(Ease::InCubic));
}

void ResultFormAnimation::TriggerLogos(std::string_view trigger) const {
    for (const auto& logo : {winLogo, loseLogo}) {
        if (logo->GetGameObject().IsActive()) logo->SetTrigger(trigger);
    }
}

void ResultFormAnimation::InsertAppearance(Engine::Sequence& opening, float at, Engine::Ref<CanvasGroup> panel) {
    const float alpha = initialAlphas.try_emplace(panel, panel->Alpha()).first->second;
    panel->SetAlpha(0);
    panel->GetTransform().SetLocalScale(1);
    opening.Insert(at, Tweens::Alpha(panel, alpha, 0.2f).SetEase(Ease::Linear));
    opening.Insert(at, Tweens::Scale(panel, 1.25f, 0.3f).SetEase(Ease::OutSine));
    opening.Insert(at + 0.3f, Tweens::Scale(panel, 0.9f, 0.3f).SetEase(Ease::InOutSine));
    opening.Insert(at + 0.6f, Tweens::Scale(panel, 1, 0.2f).SetEase(Ease::InOutSine));
}

void ResultsFormAnim::AnimateOpening(Engine::Sequence& opening) {
    ResultFormAnimation::AnimateOpening(opening);
    opening.Insert(0, [this] { TriggerLogos("ShowInstant"); });
    InsertAppearance(opening, 0.3f, playerPanel);
    InsertAppearance(opening, 0.5f, questsPanel);
}

void PvE_ResultsFormAnim::AnimateOpening(Engine::Sequence& opening) {
    ResultFormAnimation::AnimateOpening(opening);
    opening.Insert(0, [this] { TriggerLogos("ShowInstant"); });
    InsertAppearance(opening, 0.3f, playerPanel);
    InsertAppearance(opening, 0.5f, rewardsPanel);
}

void WinLoseFormAnim::AnimateOpening(Engine::Sequence& opening) {
    ResultFormAnimation::AnimateOpening(opening);
    opening.Insert(0.2f, [this] { TriggerLogos("Show"); });
    InsertAppearance(opening, 1.5f, playerPanel);
    stripe->SetAlpha(0);
    opening.Insert(1.6f, Tweens::Alpha(stripe, stripeAlpha, 0.35f));
    InsertAppearance(opening, 1.7f, enemyPanel);
}

}  // namespace UI
