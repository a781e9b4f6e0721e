#pragma once

#include "engine/motion/ParticleSystem.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

#include <string>

#include <boost/describe/class.hpp>

// The kinds of casts. In each of them, `charger` plays at the casting point until the effect leaves the figure, and
// `impact` plays at the target.

namespace Contexts::Game {
class AnimatedVisual;
}

namespace Configs::Abilities {

/// The impact is an animated object, whose animation decides when it hits.
class AnimatedCastVisualConfig final : public AbilityVisualConfig {
public:
    VisualFactory VisualType() const override;

    Engine::Ref<Engine::ParticleSystem> Charger() const { return charger; }
    Engine::Ref<Contexts::Game::AnimatedVisual> Impact() const { return impact; }
    const std::string& ImpactAnimatorKey() const { return impactAnimatorKey; }

private:
    Engine::OptionalRef<Engine::ParticleSystem> charger;
    Engine::Ref<Contexts::Game::AnimatedVisual> impact;
    std::string impactAnimatorKey = "start";

    BOOST_DESCRIBE_CLASS(AnimatedCastVisualConfig, (AbilityVisualConfig), (), (), (charger, impact, impactAnimatorKey))
};

/// A few small shots in quick succession, each on its own path.
class ChipStackShootVisualConfig final : public AbilityVisualConfig {
public:
    VisualFactory VisualType() const override;

    Engine::Ref<Engine::ParticleSystem> Projectile() const { return projectile; }
    Engine::Ref<Engine::ParticleSystem> Charger() const { return charger; }
    float ProjectileSpeed() const { return projectileSpeed; }
    float MaxFlightTime() const { return maxFlightTime; }
    float MaxSideStepping() const { return maxSideStepping; }
    int CapCount() const { return capCount; }
    bool ScaleOverFlight() const { return scaleOverFlight; }

private:
    Engine::Ref<Engine::ParticleSystem> projectile;
    Engine::OptionalRef<Engine::ParticleSystem> charger;
    float projectileSpeed = 70;
    float maxFlightTime = 0.35f;
    float maxSideStepping = 2;
    int capCount = 10;
    bool scaleOverFlight = false;

    BOOST_DESCRIBE_CLASS(
        ChipStackShootVisualConfig, (AbilityVisualConfig), (), (),
        (projectile, charger, projectileSpeed, maxFlightTime, maxSideStepping, capCount, scaleOverFlight))
};

/// Hits as soon as the effect leaves the figure.
class InstantCastVisualConfig final : public AbilityVisualConfig {
public:
    VisualFactory VisualType() const override;

    Engine::Ref<Engine::ParticleSystem> Charger() const { return charger; }
    Engine::Ref<Engine::ParticleSystem> Impact() const { return impact; }

private:
    Engine::OptionalRef<Engine::ParticleSystem> charger;
    Engine::OptionalRef<Engine::ParticleSystem> impact;

    BOOST_DESCRIBE_CLASS(InstantCastVisualConfig, (AbilityVisualConfig), (), (), (charger, impact))
};

/// Hits at once, without waiting for the figure's animation.
class InstantImpactVisualConfig final : public AbilityVisualConfig {
public:
    VisualFactory VisualType() const override;

    Engine::Ref<Engine::ParticleSystem> Impact() const { return impact; }

private:
    Engine::OptionalRef<Engine::ParticleSystem> charger;  // unused
    Engine::OptionalRef<Engine::ParticleSystem> impact;

    BOOST_DESCRIBE_CLASS(InstantImpactVisualConfig, (AbilityVisualConfig), (), (), (charger, impact))
};

/// A projectile that flies in an arc and hits where it lands.
class ProjectileVisualConfig final : public AbilityVisualConfig {
public:
    VisualFactory VisualType() const override;

    Engine::Ref<Engine::ParticleSystem> Projectile() const { return projectile; }
    Engine::Ref<Engine::ParticleSystem> Charger() const { return charger; }
    Engine::Ref<Engine::ParticleSystem> Impact() const { return impact; }
    float ProjectileSpeed() const { return projectileSpeed; }
    float MaxFlightTime() const { return maxFlightTime; }
    float Arc() const { return arc; }
    bool ScaleOverFlight() const { return scaleOverFlight; }

private:
    Engine::Ref<Engine::ParticleSystem> projectile;
    Engine::OptionalRef<Engine::ParticleSystem> charger;
    Engine::OptionalRef<Engine::ParticleSystem> impact;
    float projectileSpeed = 10;
    float maxFlightTime = 0.6f;
    float arc = 4;
    bool scaleOverFlight = false;

    BOOST_DESCRIBE_CLASS(
        ProjectileVisualConfig, (AbilityVisualConfig), (), (),
        (projectile, charger, impact, projectileSpeed, maxFlightTime, arc, scaleOverFlight))
};

}  // namespace Configs::Abilities
