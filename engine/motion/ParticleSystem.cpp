/*
 * Runs a `Particles` simulation for an effect and hands commands on to the systems on the same
 * object and below. PlaySelf starts the simulation, OnLateUpdate steps it with the frame's time
 * and the object's current matrix, and it counts as playing until its last particle is gone.
 * Drawing is left to a companion component that OnCreated adds.
 */
#include "engine/motion/ParticleSystem.h"

#include "engine/frame/Time.h"
#include "engine/motion/CanvasParticles.h"
#include "engine/motion/WorldParticles.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace Engine {
namespace {

std::vector<Ref<ParticleSystem>> SelfAndBelow(const ParticleSystem& top) {
    return top.GetGameObject().GetComponentsInChildren<ParticleSystem>();
}

}  // namespace

void ParticleSystem::Play() {
    for (const auto& system : SelfAndBelow(*this)) system->PlaySelf();
}

void ParticleSystem::PlaySelf() {
    // Only ongoing emission blocks a new start: after Stop, the effect can begin again while old
    // particles are still alive.
    if (!effect || !IsActiveAndEnabled() || particles.IsEmitting()) return;
    particles.Play(*effect);
    hasPlayed = true;
}

void ParticleSystem::Stop() {
    for (const auto& system : SelfAndBelow(*this)) system->particles.Stop();
}

void ParticleSystem::Clear() {
    for (const auto& system : SelfAndBelow(*this)) system->particles.Clear();
}

void ParticleSystem::SetTint(glm::vec4 color) {
    tint = color;
    for (const auto& system : GetGameObject().GetComponentsInChildren<ParticleSystem>(true)) system->tint = color;
}

bool ParticleSystem::IsPlaying() const {
    return IsSelfPlaying() ||
           std::ranges::any_of(SelfAndBelow(*this), [](const auto& system) { return system->IsSelfPlaying(); });
}

void ParticleSystem::OnCreated() {
    auto& object = GetGameObject();
    if (object.GetRect()) {
        if (!object.GetComponent<CanvasParticles>()) object.AddComponent<CanvasParticles>();
    } else if (!object.GetComponent<WorldParticles>()) {
        object.AddComponent<WorldParticles>();
    }
}

void ParticleSystem::OnEnabled() {
    if (playsWhenEnabled) PlaySelf();
}

void ParticleSystem::OnLateUpdate() {
    if (IsSelfPlaying()) particles.Step(*effect, Time::Delta(), GetTransform().LocalToWorld());
    // A system that was never played is over from the start, so without `hasPlayed` its object
    // would be destroyed in the first late update.
    if (endsItsObject && hasPlayed && !IsPlaying()) Destroy(&GetGameObject());
}

void ParticleSystem::OnDisabled() { particles.Clear(); }

}  // namespace Engine
