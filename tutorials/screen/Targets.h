#pragma once

#include "engine/objects/Ref.h"
#include "engine/scene/Transform.h"
#include "framework/identity/IdentityKey.h"

#include <glm/vec2.hpp>

/// Finds the objects that a tutorial points at, and their positions on the overlay.
namespace Tutorials {

class TutorialScreen;

/// Returns the object with that key; with the index -1, any active object of that group and id. Logs a warning and
/// returns null if there is none.
Engine::Ref<Engine::Transform> FindTarget(const Orvex::IdentityManagement::IdentityKey& key);

/// Returns the overlay's rectangle. Logs an error and returns null if there is none.
Engine::Ref<Engine::RectTransform> FindOverlay();

/// Converts a world position, as seen by the main camera, to an offset from the overlay's centre.
glm::vec2 WorldToOverlay(const Engine::RectTransform& overlay, glm::vec3 worldPosition);

}  // namespace Tutorials
