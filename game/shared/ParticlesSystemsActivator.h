#pragma once

#include "engine/motion/ParticleSystem.h"

#include <vector>

namespace Abyssor::Helpers {

/// Lets animations and buttons play one of several effects by its index.
class ParticlesSystemsActivator : public Engine::Component {
public:
    void PlayByIndex(int index) { particleSystems.at(static_cast<std::size_t>(index))->Play(); }
    void StopByIndex(int index) { particleSystems.at(static_cast<std::size_t>(index))->Stop(); }
    void ClearByIndex(int index) { particleSystems.at(static_cast<std::size_t>(index))->Clear(); }

private:
    std::vector<Engine::Ref<Engine::ParticleSystem>> particleSystems;

    BOOST_DESCRIBE_CLASS(
        ParticlesSystemsActivator, (Component), (PlayByIndex, StopByIndex, ClearByIndex), (), (particleSystems))
};

}  // namespace Abyssor::Helpers
