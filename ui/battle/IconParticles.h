#pragma once

#include "engine/motion/ParticleSystem.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Transform.h"
#include "game/shared/Hierarchy.h"

namespace UI::IconParticles {

// Helpers for an icon's particles, which are null if its ability has none.

/// Replaces `current` with a copy of `source`, or with null.
inline void Replace(
    Engine::Ref<Engine::ParticleSystem>& current, Engine::Ref<Engine::ParticleSystem> source,
    const Engine::Transform& root) {
    GameUtils::SafeDestroyGo(current);
    current = source ? Engine::Copy(source, &root.GetGameObject()) : nullptr;
}
inline void Play(Engine::Ref<Engine::ParticleSystem> particles) {
    if (particles) particles->Play();
}
inline void Stop(Engine::Ref<Engine::ParticleSystem> particles) {
    if (particles) particles->Stop();
}

}  // namespace UI::IconParticles
