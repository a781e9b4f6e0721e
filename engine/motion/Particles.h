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
    void Stop() { owesLastBurst |= std::exchange(isEmitting, false); }
    /// Stops without the last burst, and removes all particles.
    void Clear();

    bool IsEmitting() const { return isEmitting; }
    /// Whether no particles are left and none will follow.
    bool IsOver() const { return !isEmitting && !owesLastBurst && living.empty(); }
    /// In the order in which they were emitted.
    std::span<const Particle> Living() const { return living; }

    /// Advances by this time, in which the emitter has moved to `place`.
    void Step(const ParticleSettings& settings, float seconds, const glm::mat4& place);

    float rateOverDistanceFactor = 1;

    // The current look of a particle.
    static float SizeOf(const ParticleSettings& settings, const Particle& particle);
    static glm::vec4 ColorOf(const ParticleSettings& settings, const Particle& particle);
    /// In radians, for a particle that moves in the direction `way` on the screen.
    static float TurnOf(const ParticleSettings& settings, const Particle& particle, glm::vec2 way);

private:
    void Emit(const ParticleSettings& settings, float seconds, const glm::mat4& place);
    /// Adds particles as if they had been emitted `back` seconds ago.
    void Add(const ParticleSettings& settings, int count, float back, const glm::mat4& place);

    std::vector<Particle> living;
    glm::mat4 lastPlace{1};
    float time = 0;
    float owedByTime = 0;
    float owedByDistance = 0;
    bool isEmitting = false;
    bool owesLastBurst = false;
    bool knowsPlace = false;
};

}  // namespace Engine
