#pragma once

#include <glm/vec3.hpp>

namespace Engine {

/// A line of sight. The direction may have any length.
struct Ray {
    glm::vec3 origin{0};
    glm::vec3 direction{0, 0, 1};

    glm::vec3 At(float distance) const { return origin + direction * distance; }
};

}  // namespace Engine
