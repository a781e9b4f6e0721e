/*
 * Draws each living particle as a flat quad that faces the main camera. The particles and their
 * effect come from the `ParticleSystem` on the same object; nothing is drawn while the system,
 * effect, sprite or camera is missing.
 */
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

    const auto& localToWorld = GetTransform().LocalToWorld();
    // The length of the x axis stands for the scale of the whole object, so the particles' size
    // assumes a uniform scale.
    const float scale = glm::length(glm::vec3(localToWorld[0]));
    const auto pictureSize = sprite->Size();
    const float largest = std::max(effect.size.x, effect.size.y) * scale;
    const auto region = sprite->Region(batch.PixelsPerUnit() * largest / pictureSize.x);
    const auto toWorld = effect.local ? localToWorld : glm::mat4(1);
    const auto cameraRotation = glm::mat3_cast(camera->GetTransform().Rotation());
    for (const auto& particle : system->GetParticles().Living()) {
        // The 0 leaves out translation, as a velocity has no position. A vector on the left of a
        // rotation matrix is multiplied by its inverse, which takes it from world to camera space.
        const auto direction =
            glm::vec3(toWorld * glm::vec4(particle.velocity, 0)) * cameraRotation;  // in the camera's space
        const float angle = Particles::RotationOf(effect, particle, direction);
        // Turns the camera's right and up axes within the picture plane: at 90 degrees `along`
        // points up and `across` to the left.
        const auto along = cameraRotation[0] * std::cos(angle) + cameraRotation[1] * std::sin(angle);
        const auto across = cameraRotation[1] * std::cos(angle) - cameraRotation[0] * std::sin(angle);
        const auto position = toWorld * glm::vec4(particle.position, 1);
        const glm::mat4 transform(glm::vec4(along, 0), glm::vec4(across, 0), glm::vec4(0), position);
        // Dividing by the width makes `SizeOf` the width and keeps the proportions: a 4 by 2
        // picture at size 3 becomes 3 by 1.5.
        const auto size =
            pictureSize / pictureSize.x * Particles::SizeOf(effect, particle) * (effect.local ? scale : 1);
        const auto color = system->Tint() * Particles::ColorOf(effect, particle);
        batch.AddQuad(transform, {-size / 2.0f, size}, region, color, effect.style);
    }
}

}  // namespace Engine
