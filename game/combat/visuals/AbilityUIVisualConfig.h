/*
 * Holds the particle systems for an ability's icon as an asset, whose described members are
 * exposed through read-only accessors.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "engine/motion/ParticleSystem.h"

#include <boost/describe/class.hpp>

namespace Configs::Abilities {

/// The particles around an ability's icon.
class AbilityUIVisualConfig final : public Engine::Asset {
public:
    // May be null, because the reference behind it is optional; the same holds for
    // `ActivateParticles`.
    Engine::Ref<Engine::ParticleSystem> ChargingParticles() const { return chargingParticles; }
    Engine::Ref<Engine::ParticleSystem> ActivateParticles() const { return activateParticles; }

private:
    Engine::OptionalRef<Engine::ParticleSystem> chargingParticles;
    Engine::OptionalRef<Engine::ParticleSystem> activateParticles;

    BOOST_DESCRIBE_CLASS(AbilityUIVisualConfig, (Engine::Asset), (), (), (chargingParticles, activateParticles))
};

}  // namespace Configs::Abilities
