#pragma once

#include "engine/motion/Motion.h"
#include "engine/objects/Ref.h"
#include "engine/scene/Transform.h"

#include <optional>
#include <vector>

namespace Engine::Detail {

/// Moves an object along a smooth curve through points, whose spacing doesn't affect its speed.
class PathTween final : public Motion {
public:
    PathTween(Ref<Transform> target, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead);

    bool HasTarget() const override { return Motion::HasTarget() && target; }

protected:
    void Begin() override;
    void Show() override;
    void Rewind() override;

private:
    /// Returns the point after this fraction of the path's length.
    glm::vec3 At(float fraction) const;

    Ref<Transform> target;
    std::vector<glm::vec3> points;
    std::optional<float> lookAhead;

    // The points of the curve in short straight pieces, and the path's length up to each of them.
    std::vector<glm::vec3> polyline;
    std::vector<float> lengths;
};

}  // namespace Engine::Detail
