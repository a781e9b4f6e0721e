#pragma once

#include "engine/motion/ParticleSystem.h"
#include "engine/scene/Transform.h"

#include <functional>
#include <memory>

namespace Configs::Abilities {
class AbilityVisualConfig;
}

namespace Contexts::Game {

/// One cast, as it is seen. The caster's animation tells it when the cast begins and when the effect leaves the figure.
///
/// The next cast may begin while it still flies: what runs of it holds it until it has ended.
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
    /// Throws when the configuration is of another kind.
    virtual void Configure(
        const Configs::Abilities::AbilityVisualConfig& config, Engine::Ref<Engine::Transform> castPoint) = 0;
    /// Ends it as it stands, with all that it has brought into the scene.
    virtual void Dispose();

    /// The moment of impact.
    void Impact() const;

protected:
    using Effect = Engine::Ref<Engine::ParticleSystem>;

    /// Copies an effect and plays it; without a template nothing comes of it.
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
