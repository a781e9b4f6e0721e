#pragma once

#include "engine/motion/Animator.h"
#include "engine/scene/Transform.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/visuals/AbilityVisual.h"

#include <memory>
#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Plays a figure's casts: its animation and the visuals that belong to them. It sits on the same object as the
/// figure's animator, whose clips call `StartCast` and `StartEffect`.
class CharacterAbilityCaster final : public Engine::Component {
public:
    /// Starts a cast; `impactCallback` runs at the moment of impact.
    void FireAbility(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> target,
        AbilityVisual::Callback impactCallback);
    /// Returns the figure's default casting point if the id is unknown.
    Engine::Ref<Engine::Transform> GetCastingPoint(const std::string& id) const;
    void BeginAbilityAnimation(const std::string& abilityTrigger);

    /// Called when the cast begins.
    void StartCast();
    /// Called when the effect leaves the figure.
    void StartEffect();

protected:
    void OnDisabled() override;

private:
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Transform>> castingPoints;
    Engine::Ref<Engine::Transform> defaultCastingPoint;
    Engine::Ref<Engine::Animator> animator;

    std::shared_ptr<AbilityVisual> abilityVisual;  // of the latest cast

    BOOST_DESCRIBE_CLASS(
        CharacterAbilityCaster, (Engine::Component), (StartCast, StartEffect), (),
        (castingPoints, defaultCastingPoint, animator))
};

}  // namespace Contexts::Game
