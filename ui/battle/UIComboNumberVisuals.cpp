/*
 * Listens for consumed abilities and, for a multiplier above 1, plays a particle effect and a
 * short text animation. The event supplies the multiplier and the side, while the ability's data
 * selects the effect. One text serves both players, so a new combo replaces the one still on show.
 */
#include "ui/battle/UIComboNumberVisuals.h"

#include "engine/motion/Tweens.h"
#include "framework/events/EventRouter.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/shared/Localization.h"

namespace UI {

namespace Tweens = Engine::Tweens;
using Contexts::Game::Controllers::PlayerType;
using Contexts::Game::GameEvents::AbilityConsumedEvent;
using Engine::Ease;

void UIComboNumberVisuals::OnCreated() {
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<AbilityConsumedEvent>(
        this, &UIComboNumberVisuals::OnAbilityConsumed, disposables);
}

void UIComboNumberVisuals::OnAbilityConsumed(const AbilityConsumedEvent& event) {
    if (event.Multiplier <= 1) return;
    const auto& abilities = ::DataProviders::Get<::DataProviders::AbilitiesDataProvider>()->AllAbilities();
    const auto ability = abilities.find(event.AbilityId);
    // An ability without data shows nothing, not even the fallback effect.
    if (ability == abilities.end()) return;

    const bool isLocalPlayer = event.OwnerType == PlayerType::LocalPlayer;
    comboText->SetColor(isLocalPlayer ? playerTextColor : enemyTextColor);
    comboText->SetText(GameUtils::SafeGetLocalizedString(comboLocString, {{"Value", event.Multiplier}}));
    const auto effect = spellComboEffects.find(ability->second->ImpactionType());
    Show(effect == spellComboEffects.end() ? fallbackParticles : effect->second);
}

void UIComboNumberVisuals::Show(Engine::Ref<Engine::ParticleSystem> effect) {
    // The old animation would otherwise go on changing the scale and alpha that are reset here.
    textTween.Kill();
    comboText->SetAlpha(0);
    comboText->GetTransform().SetLocalScale(0.85f);
    effect->Stop();
    effect->Play();

    // The text appears within 0.2 s and grows from 0.85 to 1.2 by 0.3 s, to 1.5 by 0.8 s and to
    // 2.5 by 1 s, then fades until 1.2 s.
    Engine::Sequence show(this);
    show.Append(Tweens::Scale(comboText, 1.2f, 0.3f).SetEase(Ease::OutSine));
    show.Join(Tweens::Alpha(comboText, 1, 0.2f).SetEase(Ease::Linear));
    show.Append(Tweens::Scale(comboText, 1.5f, 0.5f).SetEase(Ease::Linear));
    show.Append(Tweens::Scale(comboText, 2.5f, 0.2f).SetEase(Ease::InSine));
    show.Append(Tweens::Alpha(comboText, 0, 0.2f).SetEase(Ease::OutSine));
    textTween = show;
}

void UIComboNumberVisuals::OnDestroyed() {
    // The sequence has this object as its owner, so this ends it before the text can go away.
    Engine::Tween::Kill(this);
    disposables.Dispose();
}

}  // namespace UI
