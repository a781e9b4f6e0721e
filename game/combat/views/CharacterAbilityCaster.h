#pragma once

#include "engine/motion/Animator.h"
#include "engine/scene/Transform.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/visuals/AbilityVisual.h"

#include <memory>
#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Lets a figure cast: moves it, and shows what the cast brings along. It sits beside the figure's animator, whose
/// clips call `StartCast` and `StartEffect`.
class CharacterAbilityCaster final : public Engine::Component {
public:
    /// Calls back at the moment of impact.
    void FireAbility(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> target,
        AbilityVisual::Callback impactCallback);
    /// The figure's own place for casts when it doesn't know the id.
    Engine::Ref<Engine::Transform> GetCastingPoint(const std::string& id) const;
    void BeginAbilityAnimation(const std::string& abilityTrigger);

    /// The cast begins.
    void StartCast();
    /// The effect leaves the figure.
    void StartEffect();

protected:
    void OnDisabled() override;

private:
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Transform>> castingPoints;
    Engine::Ref<Engine::Transform> defaultCastingPoint;
    Engine::Ref<Engine::Animator> animator;

    std::shared_ptr<AbilityVisual> abilityVisual;  // the latest

    BOOST_DESCRIBE_CLASS(
        CharacterAbilityCaster, (Engine::Component), (StartCast, StartEffect), (),
        (castingPoints, defaultCastingPoint, animator))
};

}  // namespace Contexts::Game
