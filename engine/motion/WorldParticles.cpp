#include "engine/motion/WorldParticles.h"

#include "engine/drawing/Camera.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {

void WorldParticles::Draw(WorldBatch& batch) const {
    const auto system = GetComponent<ParticleSystem>();
    const auto camera = Camera::Main();
    if (!system || !system->Effect() || !camera || system->GetParticles().Living().empty()) return;
    const auto& effect = *system->Effect();
    const auto sprite = effect.sprite;
    if (!sprite) return;

    const auto picture = sprite->Size();
    const auto region = sprite->Region(batch.PixelsOfUnit() * std::max(effect.size.x, effect.size.y) / picture.x);
    const auto toWorld = effect.local ? GetTransform().LocalToWorld() : glm::mat4(1);
    const float growth = glm::length(glm::vec3(toWorld[0]));
    const auto facing = glm::mat4_cast(camera->GetTransform().Rotation());
    for (const auto& particle : system->GetParticles().Living()) {
        const auto place = glm::translate(glm::mat4(1), glm::vec3(toWorld * glm::vec4(particle.position, 1)));
        const auto turned = glm::rotate(place * facing, glm::radians(particle.angle), {0, 0, 1});
        const auto size = picture / picture.x * Particles::SizeOf(effect, particle) * growth;
        batch.AddQuad(turned, {-size / 2.0f, size}, region, Particles::ColorOf(effect, particle), effect.style);
    }
}

}  // namespace Engine
