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

/// One spell of a side: it breathes while it is charged and bursts when it is cast.
class UIAbilityItem final : public Engine::Component {
public:
    void Init(const Configs::Abilities::AbilityData& ability, int grade);
    const std::string& AbilityId() const { return abilityId; }

    /// How strongly it would be cast now; 0 while it isn't charged.
    void SetMultiplier(int value);
    void SetLocked(bool on) { abilityIcon->SetForceGrayscale(on); }
    void AnimateAbilityCast();
    /// Nothing is charged any more. A cast that is still to be seen plays on: it ends the same way.
    void ResetPoints();

    Engine::Signal<UIAbilityItem&> OnClick;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void Rest();
    void Pulse();

    Engine::Ref<UICardIcon> abilityIcon;
    Engine::Ref<Engine::Text> multiplierLabel;
    Engine::Ref<Engine::Transform> chargerRoot;
    Engine::Ref<Engine::Transform> activatorRoot;

    std::string abilityId;
    Engine::TweenTag tweenTarget;
    Engine::Tween cast;
    Engine::Ref<Engine::ParticleSystem> chargingParticles;
    Engine::Ref<Engine::ParticleSystem> activateParticles;

    BOOST_DESCRIBE_CLASS(
        UIAbilityItem, (Engine::Component), (), (), (abilityIcon, multiplierLabel, chargerRoot, activatorRoot))
};

}  // namespace UI
