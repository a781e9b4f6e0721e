/*
 * Finds what a ray from the pointer hits first. Enabled colliders register in one shared list;
 * `FindCollider` goes through it, and `Raycast` takes the ray into each collider's local space,
 * where the shape's `Intersect` does the geometry. Distances stay in lengths of the original ray's
 * direction throughout, so they can be compared and used on the world ray.
 */
#include "engine/input/Collider.h"

#include "engine/drawing/Camera.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

namespace Engine {
namespace {

std::vector<Ref<Collider>>& ActiveInstances() {
    // Never destroyed, so colliders can still unregister while the program shuts down.
    static auto& list = *new std::vector<Ref<Collider>>;
    return list;
}

/// Returns the distance along the ray to the horizontal plane at this height; empty if the ray misses it.
std::optional<float> IntersectPlane(const Ray& ray, float height) {
    // A nearly horizontal ray would divide by almost zero.
    if (std::abs(ray.direction.y) < 1e-6f) return {};
    const float distance = (height - ray.origin.y) / ray.direction.y;
    return distance >= 0 ? std::optional(distance) : std::nullopt;
}

}  // namespace

void Collider::OnEnabled() { ActiveInstances().emplace_back(this); }
void Collider::OnDisabled() { std::erase(ActiveInstances(), this); }

std::optional<float> Collider::Raycast(const Ray& ray) const {
    const auto toLocal = GetTransform().WorldToLocal();
    // The direction isn't normalised in local space, so that the distances of different colliders can be compared.
    return Intersect({glm::vec3(toLocal * glm::vec4(ray.origin, 1)), glm::vec3(toLocal * glm::vec4(ray.direction, 0))});
}

void BoxCollider::SetBox(glm::vec3 newCenter, glm::vec3 newSize) {
    center = newCenter;
    size = newSize;
}

// Cuts the ray with the pair of planes on each axis and keeps the stretch common to all three. An
// origin inside the box gives 0, as `from` starts there; a box wholly behind the origin leaves
// `to` negative and is missed.
std::optional<float> BoxCollider::Intersect(const Ray& local) const {
    float from = 0, to = std::numeric_limits<float>::max();
    for (int axis = 0; axis < 3; ++axis) {
        const float low = center[axis] - size[axis] / 2 - local.origin[axis];
        const float high = low + size[axis];
        const float direction = local.direction[axis];
        if (std::abs(direction) < 1e-9f) {
            // Parallel to these two planes, the ray can hit only if its origin lies between them.
            if (low > 0 || high < 0) return {};
            continue;
        }
        // The smaller quotient is the entry, whichever way the ray points: low = -6, high = -4 and
        // direction -1 give 6 and 4, so it enters at 4.
        from = std::max(from, std::min(low / direction, high / direction));
        to = std::min(to, std::max(low / direction, high / direction));
    }
    return from <= to ? std::optional(from) : std::nullopt;
}

std::optional<float> DiscCollider::Intersect(const Ray& local) const {
    const auto distance = IntersectPlane(local, center.y);
    if (!distance) return {};
    return glm::distance(local.At(*distance), center) <= radius ? distance : std::nullopt;
}

PointerHit FindCollider(const Ray& ray) {
    PointerHit hit;
    float nearest = std::numeric_limits<float>::max();
    for (const auto& collider : ActiveInstances()) {
        if (!collider || collider->GetGameObject().IsCondemned()) continue;
        const auto distance = collider->Raycast(ray);
        // At equal distances the collider that was enabled first wins.
        if (!distance || *distance >= nearest) continue;
        nearest = *distance;
        hit = {&collider->GetGameObject(), ray.At(*distance)};
    }
    return hit;
}

PointerHit FindCollider(glm::vec2 screenPoint) {
    const auto camera = Camera::Main();
    return camera ? FindCollider(camera->ScreenPointToRay(screenPoint)) : PointerHit();
}

}  // namespace Engine
