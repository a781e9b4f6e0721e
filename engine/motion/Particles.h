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

/// The particles of one emitter, as numbers: they come, move and go without any picture.
class Particles {
public:
    /// Emits from the beginning; those that are there live on.
    void Play(const ParticleSettings& settings);
    /// No new ones but the last burst; those that are there live on.
    void Stop() { owesLastBurst |= std::exchange(isEmitting, false); }
    /// Stops, and removes those that are there.
    void Clear();

    bool IsEmitting() const { return isEmitting; }
    /// None are left, and none will come.
    bool IsOver() const { return !isEmitting && !owesLastBurst && living.empty(); }
    /// In the order in which they came.
    std::span<const Particle> Living() const { return living; }

    /// Goes on by this time, in which the emitter has moved to `place`.
    void Step(const ParticleSettings& settings, float seconds, const glm::mat4& place);

    float rateOverDistanceFactor = 1;

    // How one looks now.
    static float SizeOf(const ParticleSettings& settings, const Particle& particle);
    static glm::vec4 ColorOf(const ParticleSettings& settings, const Particle& particle);
    /// In radians, where it is seen to move this way.
    static float TurnOf(const ParticleSettings& settings, const Particle& particle, glm::vec2 way);

private:
    void Emit(const ParticleSettings& settings, float seconds, const glm::mat4& place);
    /// Lets new ones come at the moment `back` seconds before now.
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
