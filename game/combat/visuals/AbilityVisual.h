#pragma once

#include "engine/motion/ParticleSystem.h"
#include "engine/scene/Transform.h"

#include <functional>
#include <memory>

namespace Configs::Abilities {
class AbilityVisualConfig;
}

namespace Contexts::Game {

/// The visuals of one cast. The caster's animation triggers `StartCast` when the cast begins and `StartEffect` when the
/// effect leaves the figure.
///
/// The next cast may begin while this one is in flight: running animations keep the visual alive until they end.
class AbilityVisual : public std::enable_shared_from_this<AbilityVisual> {
public:
    using Callback = std::function<void()>;

    AbilityVisual() = default;
    AbilityVisual(const AbilityVisual&) = delete;
    AbilityVisual& operator=(const AbilityVisual&) = delete;
    virtual ~AbilityVisual() { StopCharge(); }

    /// Calls `abilityEffect` at the moment of impact.
    virtual void FireAbility(Callback abilityEffect, Engine::Ref<Engine::Transform> target);
    virtual void StartCast();
    virtual void StartEffect() = 0;
    /// Throws if the configuration is of another kind.
    virtual void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) = 0;
    /// Stops the cast at once and destroys everything that it has added to the scene.
    virtual void Dispose();

    /// Runs the callback given to `FireAbility`.
    void Impact() const;

protected:
    using Effect = Engine::Ref<Engine::ParticleSystem>;

    /// Plays a copy of the effect; returns null without an effect or a parent.
    static Effect Play(const Effect& effect, Engine::Ref<Engine::Transform> parent);
    void StopCharge() const;

    Engine::Ref<Engine::Transform> castPoint;
    Engine::Ref<Engine::Transform> target;
    Effect chargeTemplate;
    Effect charge;
    Effect impact;

private:
    Callback damageAction;
};

}  // namespace Contexts::Game
