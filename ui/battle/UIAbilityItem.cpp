#include "ui/battle/UIAbilityItem.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/visuals/AbilityUIVisualConfig.h"
#include "ui/battle/IconParticles.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Engine::Ease;

void UIAbilityItem::OnCreated() {
    abilityIcon->OnClickCard.Subscribe(this, [this](UICardIcon&) { OnClick(*this); });
}

void UIAbilityItem::Init(const Configs::Abilities::AbilityData& ability, int grade) {
    abilityId = ability.Id();
    abilityIcon->Init(abilityId, true, grade);
    const auto visual = ability.UIVisualConfig();
    IconParticles::Replace(chargingParticles, visual ? visual->ChargingParticles() : nullptr, *chargerRoot);
    IconParticles::Replace(activateParticles, visual ? visual->ActivateParticles() : nullptr, *activatorRoot);
    ResetAnimation();
    SetMultiplier(0);
    SetLocked(false);
}

void UIAbilityItem::SetMultiplier(int value) {
    ResetAnimation();
    if (value > 0) Pulse();
    multiplierLabel->SetText("x" + std::to_string(value));
    multiplierLabel->SetAlpha(value >= 2 ? 1 : 0);
}

/// Stops the pulse or the cast animation, and restores the icon's size.
void UIAbilityItem::ResetAnimation() {
    Engine::Tween::Kill(tweenTarget);
    GetTransform().SetLocalScale(1);
}

void UIAbilityItem::Pulse() {
    IconParticles::Play(chargingParticles);
    Engine::Sequence pulse(tweenTarget);
    pulse.Append(Tweens::Scale(this, 1.1f, 0.25f).SetEase(Ease::InOutSine));
    pulse.Append(Tweens::Scale(this, 1, 0.25f).SetEase(Ease::OutSine));
    pulse.SetEndless();
}

void UIAbilityItem::AnimateAbilityCast() {
    ResetAnimation();
    IconParticles::Stop(chargingParticles);
    IconParticles::Play(activateParticles);
    Engine::Sequence burst(tweenTarget);
    burst.Append(Tweens::Scale(this, 1.35f, 0.15f).SetEase(Ease::OutSine));
    burst.Append(Tweens::Scale(this, 1.15f, 0.1f).SetEase(Ease::InOutSine));
    burst.Append(Tweens::Scale(this, 1.5f, 0.15f).SetEase(Ease::OutSine));
    burst.Append(Tweens::Scale(this, 1, 0.2f).SetEase(Ease::InOutSine));
    burst.Join(Tweens::Alpha(multiplierLabel, 0, 0.25f));
    burst.OnComplete([this] {
        IconParticles::Stop(activateParticles);
        SetMultiplier(0);
    });
    castTween = burst;
}

void UIAbilityItem::ResetPoints() {
    if (castTween.IsPlaying()) return;
    SetMultiplier(0);
    IconParticles::Stop(chargingParticles);
}

void UIAbilityItem::OnDisabled() { ResetAnimation(); }

}  // namespace UI
