/*
 * Simulates an emitter in steps: Step moves the existing particles, lets Emit add those that are
 * due, adds the last burst once emission has stopped, and then removes the expired ones. New
 * particles go through Add, which places them and moves them ahead by the time since their moment
 * of emission, so a long frame doesn't bunch them up. Fractions of a particle are carried over to
 * the next step in two accumulators. Local particles stay in the emitter's space; the others are
 * put into the world by its matrix.
 */
#include "engine/motion/Particles.h"

#include "engine/values/Random.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include <glm/gtc/quaternion.hpp>

namespace Engine {
namespace {

// Measures the x axis only, so it relies on the matrix having the same scale on all axes.
float UniformScale(const glm::mat4& transform) { return glm::length(glm::vec3(transform[0])); }

/// Effects have a random generator of their own, so that a duel can be repeated from its seed with or without them.
Random& EffectRandom() {
    static Random random(1);
    return random;
}

float RandomIn(glm::vec2 range) { return EffectRandom().Range(range.x, range.y); }

/// Returns a random direction in the cone of this full angle around `direction`; if `flat`, turned about z only.
glm::vec3 RandomDirection(glm::vec3 direction, float degrees, bool flat) {
    const float half = glm::radians(std::min(degrees, 360.0f) / 2);
    if (flat) return glm::angleAxis(RandomIn({-half, half}), glm::vec3(0, 0, 1)) * direction;
    // The helper axis must not be parallel to `direction`, or the cross product would be zero and
    // couldn't be normalized. Hence x replaces y for steep directions.
    const auto side =
        glm::normalize(glm::cross(direction, std::abs(direction.y) < 0.9f ? glm::vec3(0, 1, 0) : glm::vec3(1, 0, 0)));
    // Drawing the cosine rather than the angle spreads directions evenly over the sphere instead
    // of crowding them around the axis. At 360 degrees `half` is pi, so the cosine runs from -1 to
    // 1 and covers the whole sphere.
    const auto tilted = glm::angleAxis(std::acos(RandomIn({std::cos(half), 1})), side) * direction;
    return glm::angleAxis(RandomIn({0, 2 * std::numbers::pi_v<float>}), direction) * tilted;
}

glm::vec3 RandomPoint(EmitterShape shape, glm::vec3 area) {
    if (area == glm::vec3(0)) return area;
    if (shape == EmitterShape::Box) return area * glm::vec3(RandomIn({-1, 1}), RandomIn({-1, 1}), RandomIn({-1, 1}));
    if (shape == EmitterShape::Ring) {
        const float angle = RandomIn({0, 2 * std::numbers::pi_v<float>});
        return area * glm::vec3(std::cos(angle), std::sin(angle), 0);
    }
    // The cube root makes up for a solid ball's volume growing with the cube of its radius: a draw
    // of 0.125 already lands at half the radius.
    return area * RandomDirection({0, 1, 0}, 360, area.z == 0) * std::cbrt(RandomIn({0, 1}));
}

/// The factor for sizes and gravity of particles in the world. Local ones grow with their object when they are drawn.
float ScaleOf(const ParticleSettings& settings, const glm::mat4& transform) {
    return settings.local ? 1 : UniformScale(transform);
}

void Move(const ParticleSettings& settings, Particle& particle, float seconds, float scale) {
    particle.age += seconds;
    particle.velocity += settings.gravity * (scale * seconds);
    // The exponential gives the same factor however time is divided: two steps of 0.5 s slow a
    // particle as much as one of 1 s.
    if (settings.drag > 0) particle.velocity *= std::exp(-settings.drag * seconds);
    particle.position += particle.velocity * seconds;
    particle.angle += particle.spin * seconds;
}

}  // namespace

void Particles::Play(const ParticleSettings& settings) {
    // A negative limit would turn into a huge unsigned number, so it counts as 0.
    living.reserve(static_cast<std::size_t>(std::max(settings.most, 0)));
    time = timeAccumulator = distanceAccumulator = 0;
    isEmitting = true;
    // Makes the next Emit take its own transform as the previous one, so that moving the emitter
    // between two plays doesn't count as distance.
    hasLastTransform = false;
}

void Particles::Clear() {
    isEmitting = isLastBurstPending = false;
    living.clear();
}

void Particles::Step(const ParticleSettings& settings, float seconds, const glm::mat4& transform) {
    const float scale = ScaleOf(settings, transform);
    // This must come before emission, since Add already moves new particles by their share of the
    // step.
    for (auto& particle : living) Move(settings, particle, seconds, scale);
    if (isEmitting) Emit(settings, seconds, transform);
    // Comes after Emit, which calls Stop when the duration runs out, so the last burst falls into
    // that same step. The exchange makes it happen once.
    if (std::exchange(isLastBurstPending, false)) {
        // The upper end of an integer range is excluded, hence the + 1: a `lastBurst` of 0 to 0
        // draws from 0 up to 1 and gives 0.
        Add(settings, EffectRandom().Range(settings.lastBurst.x, settings.lastBurst.y + 1), 0, transform);
    }
    // The remaining particles have an age below their life, so the division in SizeOf and ColorOf
    // gives less than 1 and never divides by 0.
    std::erase_if(living, [](const Particle& particle) { return particle.age >= particle.life; });
}

void Particles::Emit(const ParticleSettings& settings, float seconds, const glm::mat4& transform) {
    if (!std::exchange(hasLastTransform, true)) lastTransform = transform;
    // Cuts the final step of a finite emitter: at time 0.9 of a duration of 1, a step of 0.25 s
    // emits for 0.1 s.
    const float emittingTime = settings.endless ? seconds : std::min(seconds, settings.duration - time);
    const float end = time + emittingTime;
    for (const auto& burst : settings.bursts) {
        // Repeats the burst once per cycle, because a step of an endless emitter can run past the
        // end of one. With a duration of 1 and a burst at 0.1, a step from 0.95 to 1.15 skips 0.1
        // and fires at 1.1, with an age of 0.05. The minimum of 0.01 keeps the loop advancing at
        // duration 0.
        for (float at = burst.time; at < end; at += std::max(settings.duration, 0.01f)) {
            if (at >= time)
                Add(settings, EffectRandom().Range(burst.count.x, burst.count.y + 1), time + seconds - at, transform);
        }
    }

    // A steady flow of particles is spread evenly over the time and the distance since the last step.
    timeAccumulator += settings.rate * emittingTime;
    const float distance = glm::distance(glm::vec3(transform[3]), glm::vec3(lastTransform[3]));
    constexpr float MinScale = 1e-3f;  // an emitter scaled to almost 0 would emit endlessly many
    const float emitterScale = UniformScale(transform);
    if (emitterScale > MinScale)
        distanceAccumulator += settings.rateOverDistance * rateOverDistanceFactor * distance / emitterScale;
    // Whole particles are emitted and the rest is kept: a rate of 10 with steps of 0.25 s gives
    // 2.5, so 2 now and 3 in the next step.
    const auto count = static_cast<int>(timeAccumulator) + static_cast<int>(distanceAccumulator);
    timeAccumulator -= std::floor(timeAccumulator);
    distanceAccumulator -= std::floor(distanceAccumulator);
    for (int i = 0; i < std::min(count, settings.most); ++i) {
        // The half puts each particle in the middle of its share. For 2 particles in 0.1 s the
        // fractions are 0.25 and 0.75, the ages 0.075 and 0.025: the one nearer the old position
        // is older.
        const float fraction = (static_cast<float>(i) + 0.5f) / static_cast<float>(count);
        auto interpolated = transform;
        interpolated[3] = glm::mix(lastTransform[3], transform[3], fraction);
        Add(settings, 1, seconds * (1 - fraction), interpolated);
    }
    lastTransform = transform;
    if (settings.endless) {
        time = std::fmod(end, std::max(settings.duration, 0.01f));
    } else {
        time = end;
        if (time >= settings.duration) Stop();
    }
}

void Particles::Add(const ParticleSettings& settings, int count, float age, const glm::mat4& transform) {
    const auto space = settings.local ? glm::mat4(1) : transform;
    const float scale = ScaleOf(settings, transform);
    const auto forward = settings.direction == glm::vec3(0) ? glm::vec3(0, 1, 0) : glm::normalize(settings.direction);
    // Particles beyond the limit are dropped, not postponed.
    for (int i = 0; i < count && static_cast<int>(living.size()) < settings.most; ++i) {
        const auto start = RandomPoint(settings.shape, settings.area);
        // A start in the exact centre has no outward direction, and normalizing it would divide by
        // 0, so it uses the cone instead.
        const bool isOutwards = settings.outwards && start != glm::vec3(0);
        const auto direction =
            isOutwards ? glm::normalize(start) : RandomDirection(forward, settings.spread, settings.flat);
        // The last component is 1 for the position and 0 for the velocity, so the emitter's
        // translation affects only the position, while its rotation and scale affect both.
        Particle particle{
            .position = glm::vec3(space * glm::vec4(start, 1)),
            .velocity = glm::vec3(space * glm::vec4(direction * RandomIn(settings.speed), 0)),
            .life = RandomIn(settings.life),
            .size = RandomIn(settings.size) * scale,
            .angle = RandomIn(settings.angle),
            .spin = RandomIn(settings.spin),
        };
        if (!settings.colors.empty()) {
            particle.color = settings.colors[static_cast<std::size_t>(
                EffectRandom().Range(0, static_cast<int>(settings.colors.size())))];
        }
        Move(settings, particle, age, scale);
        living.push_back(particle);
    }
}

float Particles::SizeOf(const ParticleSettings& settings, const Particle& particle) {
    if (settings.sizeOverLife.empty()) return particle.size;
    return particle.size * ValueAt(settings.sizeOverLife, particle.age / particle.life);
}

glm::vec4 Particles::ColorOf(const ParticleSettings& settings, const Particle& particle) {
    if (settings.colorOverLife.empty()) return particle.color;
    return particle.color * ValueAt(settings.colorOverLife, particle.age / particle.life);
}

float Particles::RotationOf(const ParticleSettings& settings, const Particle& particle, glm::vec2 direction) {
    // An upward movement (0, 1) gives 0 and one to the right (1, 0) gives -90 degrees, as positive
    // angles turn counterclockwise.
    return glm::radians(particle.angle) + (settings.facesWay ? std::atan2(-direction.x, direction.y) : 0);
}

}  // namespace Engine
