#include "engine/motion/Particles.h"

#include "engine/values/Random.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include <glm/gtc/quaternion.hpp>

namespace Engine {
namespace {

float Growth(const glm::mat4& place) { return glm::length(glm::vec3(place[0])); }

/// Effects have a random generator of their own, so that a duel can be repeated from its seed with or without them.
Random& Chance() {
    static Random chance(1);
    return chance;
}

float In(glm::vec2 range) { return Chance().Range(range.x, range.y); }

/// Returns a random direction in the cone of this full angle around `direction`; if `flat`, turned about z only.
glm::vec3 Within(glm::vec3 direction, float degrees, bool flat) {
    const float half = glm::radians(std::min(degrees, 360.0f) / 2);
    if (flat) return glm::angleAxis(In({-half, half}), glm::vec3(0, 0, 1)) * direction;
    const auto side =
        glm::normalize(glm::cross(direction, std::abs(direction.y) < 0.9f ? glm::vec3(0, 1, 0) : glm::vec3(1, 0, 0)));
    const auto tilted = glm::angleAxis(std::acos(In({std::cos(half), 1})), side) * direction;
    return glm::angleAxis(In({0, 2 * std::numbers::pi_v<float>}), direction) * tilted;
}

glm::vec3 PlaceIn(EmitterShape shape, glm::vec3 area) {
    if (area == glm::vec3(0)) return area;
    if (shape == EmitterShape::Box) return area * glm::vec3(In({-1, 1}), In({-1, 1}), In({-1, 1}));
    if (shape == EmitterShape::Ring) {
        const float turn = In({0, 2 * std::numbers::pi_v<float>});
        return area * glm::vec3(std::cos(turn), std::sin(turn), 0);
    }
    return area * Within({0, 1, 0}, 360, area.z == 0) * std::cbrt(In({0, 1}));
}

/// The factor for sizes and gravity of particles in the world. Local ones grow with their object when they are drawn.
float ScaleOf(const ParticleSettings& settings, const glm::mat4& place) { return settings.local ? 1 : Growth(place); }

void Move(const ParticleSettings& settings, Particle& particle, float seconds, float scale) {
    particle.age += seconds;
    particle.velocity += settings.gravity * (scale * seconds);
    if (settings.drag > 0) particle.velocity *= std::exp(-settings.drag * seconds);
    particle.position += particle.velocity * seconds;
    particle.angle += particle.spin * seconds;
}

}  // namespace

void Particles::Play(const ParticleSettings& settings) {
    living.reserve(static_cast<std::size_t>(std::max(settings.most, 0)));
    time = owedByTime = owedByDistance = 0;
    isEmitting = true;
    knowsPlace = false;
}

void Particles::Clear() {
    isEmitting = owesLastBurst = false;
    living.clear();
}

void Particles::Step(const ParticleSettings& settings, float seconds, const glm::mat4& place) {
    const float scale = ScaleOf(settings, place);
    for (auto& particle : living) Move(settings, particle, seconds, scale);
    if (isEmitting) Emit(settings, seconds, place);
    if (std::exchange(owesLastBurst, false)) {
        Add(settings, Chance().Range(settings.lastBurst.x, settings.lastBurst.y + 1), 0, place);
    }
    std::erase_if(living, [](const Particle& particle) { return particle.age >= particle.life; });
}

void Particles::Emit(const ParticleSettings& settings, float seconds, const glm::mat4& place) {
    if (!std::exchange(knowsPlace, true)) lastPlace = place;
    const float working = settings.endless ? seconds : std::min(seconds, settings.duration - time);
    const float end = time + working;
    for (const auto& burst : settings.bursts) {
        for (float at = burst.time; at < end; at += std::max(settings.duration, 0.01f)) {
            if (at >= time) Add(settings, Chance().Range(burst.count.x, burst.count.y + 1), time + seconds - at, place);
        }
    }

    // A steady flow of particles is spread evenly over the time and the distance since the last step.
    owedByTime += settings.rate * working;
    const float way = glm::distance(glm::vec3(place[3]), glm::vec3(lastPlace[3]));
    constexpr float Unseen = 1e-3f;  // an emitter scaled to almost 0 would emit endlessly many
    const float growth = Growth(place);
    if (growth > Unseen) owedByDistance += settings.rateOverDistance * rateOverDistanceFactor * way / growth;
    const auto flow = static_cast<int>(owedByTime) + static_cast<int>(owedByDistance);
    owedByTime -= std::floor(owedByTime);
    owedByDistance -= std::floor(owedByDistance);
    for (int i = 0; i < std::min(flow, settings.most); ++i) {
        const float share = (static_cast<float>(i) + 0.5f) / static_cast<float>(flow);
        auto between = place;
        between[3] = glm::mix(lastPlace[3], place[3], share);
        Add(settings, 1, seconds * (1 - share), between);
    }
    lastPlace = place;
    if (settings.endless) {
        time = std::fmod(end, std::max(settings.duration, 0.01f));
    } else {
        time = end;
        if (time >= settings.duration) Stop();
    }
}

void Particles::Add(const ParticleSettings& settings, int count, float back, const glm::mat4& place) {
    const auto space = settings.local ? glm::mat4(1) : place;
    const float scale = ScaleOf(settings, place);
    const auto forward = settings.direction == glm::vec3(0) ? glm::vec3(0, 1, 0) : glm::normalize(settings.direction);
    for (int i = 0; i < count && static_cast<int>(living.size()) < settings.most; ++i) {
        const auto start = PlaceIn(settings.shape, settings.area);
        const bool leaves = settings.outwards && start != glm::vec3(0);
        const auto way = leaves ? glm::normalize(start) : Within(forward, settings.spread, settings.flat);
        Particle particle{
            .position = glm::vec3(space * glm::vec4(start, 1)),
            .velocity = glm::vec3(space * glm::vec4(way * In(settings.speed), 0)),
            .life = In(settings.life),
            .size = In(settings.size) * scale,
            .angle = In(settings.angle),
            .spin = In(settings.spin),
        };
        if (!settings.colors.empty()) {
            particle.color =
                settings.colors[static_cast<std::size_t>(Chance().Range(0, static_cast<int>(settings.colors.size())))];
        }
        Move(settings, particle, back, scale);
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

float Particles::TurnOf(const ParticleSettings& settings, const Particle& particle, glm::vec2 way) {
    return glm::radians(particle.angle) + (settings.facesWay ? std::atan2(-way.x, way.y) : 0);
}

}  // namespace Engine
