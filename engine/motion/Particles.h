#pragma once

#include "engine/motion/ParticleSettings.h"

#include <span>
#include <utility>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

struct Particle {
    glm::vec3 position{0};
    glm::vec3 velocity{0};
    glm::vec4 color{1};
    float age = 0;
    float life = 1;
    float size = 1;
    float angle = 0;
    float spin = 0;
};

/// Simulates the particles of one emitter. Doesn't draw them.
class Particles {
public:
    /// Starts emitting from the beginning. Existing particles live on.
    void Play(const ParticleSettings& settings);
    /// Stops emitting, except for the last burst. Existing particles live on.
    void Stop() { isLastBurstPending |= std::exchange(isEmitting, false); }
    /// Stops without the last burst, and removes all particles.
    void Clear();

    bool IsEmitting() const { return isEmitting; }
    /// Whether no particles are left and none will follow.
    bool IsOver() const { return !isEmitting && !isLastBurstPending && living.empty(); }
    /// In the order in which they were emitted.
    std::span<const Particle> Living() const { return living; }

    /// Advances by this time, in which the emitter has moved to `transform`.
    void Step(const ParticleSettings& settings, float seconds, const glm::mat4& transform);

    float rateOverDistanceFactor = 1;

    // The current look of a particle.
    static float SizeOf(const ParticleSettings& settings, const Particle& particle);
    static glm::vec4 ColorOf(const ParticleSettings& settings, const Particle& particle);
    /// In radians, for a particle that moves in this `direction` on the screen.
    static float RotationOf(const ParticleSettings& settings, const Particle& particle, glm::vec2 direction);

private:
    void Emit(const ParticleSettings& settings, float seconds, const glm::mat4& transform);
    /// Adds particles as if they had been emitted `age` seconds ago.
    void Add(const ParticleSettings& settings, int count, float age, const glm::mat4& transform);

    std::vector<Particle> living;
    glm::mat4 lastTransform{1};
    float time = 0;
    float timeAccumulator = 0;
    float distanceAccumulator = 0;
    bool isEmitting = false;
    bool isLastBurstPending = false;
    bool hasLastTransform = false;
};

}  // namespace Engine
