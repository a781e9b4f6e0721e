/*
 * Adds particles and a health gain to the header animation. The health group appears when the
 * header reaches its largest size, so the start times here depend on those in the base class.
 */
#include "ui/kit/forms/LevelUpFormAnim.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "ui/kit/TweenHelpers.h"
#include "ui/lobby/forms/LevelUpForm.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void LevelUpFormAnim::AnimateOpening(Engine::Sequence& opening) {
    const int addedHealth = GetComponent<Forms::LevelUpForm>()->AddedHealthValue();
    // Visible from 0.35 s, before the count starts at 0.6 s.
    healthText->SetText("+0");
    healthGroup->SetAlpha(0);
    healthGroup->GetTransform().SetLocalScale(0.9f);
    // Inserted as a callback, so that the effects start with the sequence and not while it is
    // being built.
    opening.Insert(0, [this] {
        startFx->Play();
        idleFx->Play();
    });
    HeaderFormAnimation::AnimateOpening(opening);
    opening.Insert(0.35f, Tweens::Alpha(healthGroup, 1, 0.2f).SetEase(Ease::Linear));
    opening.Insert(0.35f, Tweens::Scale(healthGroup, 1.1f, 0.25f).SetEase(Ease::OutSine));
    opening.Insert(0.6f, Tweens::Scale(healthGroup, 1, 0.15f).SetEase(Ease::InOutSine));
    // Ends at 0.85 s, 0.1 s after the header has settled.
    opening.Insert(0.6f, Orvex::Visuals::TweenHelpers::DOIntText(healthText, 0, addedHealth, 0.25f, "+0"));
}

void LevelUpFormAnim::AnimateClosing(Engine::Sequence& closing) {
    closing.Insert(0, [this] {
        startFx->Stop();
        idleFx->Stop();
    });
    HeaderFormAnimation::AnimateClosing(closing);
    closing.Insert(0, Tweens::Alpha(healthGroup, 0, 0.25f).SetEase(Ease::Linear));
}

}  // namespace UI
