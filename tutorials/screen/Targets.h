#pragma once

#include "engine/objects/Ref.h"
#include "engine/scene/Transform.h"
#include "framework/identity/IdentityKey.h"

#include <glm/vec2.hpp>

/// Where on the overlay the things are that a tutorial speaks of.
namespace Tutorials {

class TutorialScreen;

/// With the index -1 any object of that group and id will do, if it is active. Empty, with a line in the log, when
/// there is none.
Engine::Ref<Engine::Transform> FindTarget(const Orvex::IdentityManagement::IdentityKey& key);

/// The overlay's rectangle; empty, with a line in the log, when there is none.
Engine::Ref<Engine::RectTransform> FindOverlay();

/// A place in the world, as the main camera sees it, from the overlay's middle.
glm::vec2 WorldToOverlay(const Engine::RectTransform& overlay, glm::vec3 place);

}  // namespace Tutorials
