#include "tutorials/screen/HoleConfigurator.h"

#include "tutorials/screen/Targets.h"
#include "tutorials/screen/TutorialScreen.h"

#include <limits>

namespace Tutorials {

namespace {

struct Bounds {
    void Add(glm::vec2 point) {
        min = glm::min(min, point);
        max = glm::max(max, point);
    }

    glm::vec2 min{std::numeric_limits<float>::max()};
    glm::vec2 max{std::numeric_limits<float>::lowest()};
};

void AddTarget(Bounds& bounds, const TutorialScreen& screen, const Engine::Transform& target) {
    const auto* rectangle = dynamic_cast<const Engine::RectTransform*>(&target);
    if (!rectangle) {
        const auto point = WorldToOverlay(screen.GetRect(), target.Position());
        bounds.Add(point - 0.5f);
        return bounds.Add(point + 0.5f);
    }
    const auto area = rectangle->LocalRect();
    for (const auto corner : {area.min, area.Max()}) {
        bounds.Add(HoleConfigurator::WorldToLocal(screen, rectangle->TransformPoint(glm::vec3(corner, 0))));
    }
}

}  // namespace

void HoleConfigurator::CalculatePositionAndSize(
    const TutorialScreen& screen, const std::vector<Orvex::IdentityManagement::IdentityKey>& keys, glm::vec2& position,
    glm::vec2& size) {
    position = size = glm::vec2(0);
    Bounds bounds;
    for (const auto& key : keys) {
        if (const auto target = FindTarget(key)) AddTarget(bounds, screen, *target);
    }
    if (bounds.min.x > bounds.max.x) return;
    position = (bounds.min + bounds.max) * 0.5f;
    size = bounds.max - bounds.min;
}

glm::vec3 HoleConfigurator::WorldToLocal(const TutorialScreen& screen, glm::vec3 point) {
    return screen.GetTransform().InverseTransformPoint(point);
}
glm::vec3 HoleConfigurator::LocalToWorld(const TutorialScreen& screen, glm::vec3 point) {
    return screen.GetTransform().TransformPoint(point);
}

}  // namespace Tutorials
