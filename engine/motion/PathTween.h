#pragma once

#include "engine/motion/Motion.h"
#include "engine/objects/Ref.h"
#include "engine/scene/Transform.h"

#include <optional>
#include <vector>

namespace Engine::Detail {

/// Moves an object on a smooth line through points, at an even speed.
class PathTween final : public Motion {
public:
    PathTween(Ref<Transform> target, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead);

    bool HasTarget() const override { return Motion::HasTarget() && target; }

protected:
    void Begin() override;
    void Show() override;
    void Rewind() override;

private:
    /// The place after this share of the whole way.
    glm::vec3 At(float share) const;

    Ref<Transform> target;
    std::vector<glm::vec3> points;
    std::optional<float> lookAhead;

    // The line in short straight pieces, and how long it is up to each of their ends.
    std::vector<glm::vec3> line;
    std::vector<float> lengths;
};

}  // namespace Engine::Detail
