#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"
#include "engine/objects/Signal.h"
#include "ui/deck/UICardIcon.h"

#include <string>

namespace Configs::Abilities {
class AbilityData;
}

namespace UI {

/// One of a player's spells. Its icon pulses while the spell is charged, and bursts when it is cast.
class UIAbilityItem final : public Engine::Component {
public:
    void Init(const Configs::Abilities::AbilityData& ability, int grade);
    const std::string& AbilityId() const { return abilityId; }

    /// Sets the multiplier with which the spell would be cast now; 0 if it isn't charged.
    void SetMultiplier(int value);
    void SetLocked(bool on) { abilityIcon->SetForceGrayscale(on); }
    void AnimateAbilityCast();
    /// Shows the spell as uncharged. A cast animation that is still playing goes on, since it ends in the same state.
    void ResetPoints();

    Engine::Signal<UIAbilityItem&> OnClick;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void ResetAnimation();
    void Pulse();

    Engine::Ref<UICardIcon> abilityIcon;
    Engine::Ref<Engine::Text> multiplierLabel;
    Engine::Ref<Engine::Transform> chargerRoot;
    Engine::Ref<Engine::Transform> activatorRoot;

    std::string abilityId;
    Engine::TweenTag tweenTarget;
    Engine::Tween castTween;
    Engine::Ref<Engine::ParticleSystem> chargingParticles;
    Engine::Ref<Engine::ParticleSystem> activateParticles;

    BOOST_DESCRIBE_CLASS(
        UIAbilityItem, (Engine::Component), (), (), (abilityIcon, multiplierLabel, chargerRoot, activatorRoot))
};

}  // namespace UI
