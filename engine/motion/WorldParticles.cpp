#include "engine/motion/WorldParticles.h"

#include "engine/drawing/Camera.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void WorldParticles::Draw(WorldBatch& batch) const {
    const auto system = GetComponent<ParticleSystem>();
    const auto camera = Camera::Main();
    if (!system || !system->Effect() || !camera || system->GetParticles().Living().empty()) return;
    const auto& effect = *system->Effect();
    const auto sprite = effect.sprite;
    if (!sprite) return;

    const auto& here = GetTransform().LocalToWorld();
    const float growth = glm::length(glm::vec3(here[0]));
    const auto picture = sprite->Size();
    const float largest = std::max(effect.size.x, effect.size.y) * growth;
    const auto region = sprite->Region(batch.PixelsPerUnit() * largest / picture.x);
    const auto toWorld = effect.local ? here : glm::mat4(1);
    const auto facing = glm::mat3_cast(camera->GetTransform().Rotation());
    for (const auto& particle : system->GetParticles().Living()) {
        const auto way = glm::vec3(toWorld * glm::vec4(particle.velocity, 0)) * facing;  // in the camera's space
        const float turn = Particles::TurnOf(effect, particle, way);
        const auto along = facing[0] * std::cos(turn) + facing[1] * std::sin(turn);
        const auto across = facing[1] * std::cos(turn) - facing[0] * std::sin(turn);
        const auto place = toWorld * glm::vec4(particle.position, 1);
        const glm::mat4 turned(glm::vec4(along, 0), glm::vec4(across, 0), glm::vec4(0), place);
        const auto size = picture / picture.x * Particles::SizeOf(effect, particle) * (effect.local ? growth : 1);
        const auto color = system->Tint() * Particles::ColorOf(effect, particle);
        batch.AddQuad(turned, {-size / 2.0f, size}, region, color, effect.style);
    }
}

}  // namespace Engine
