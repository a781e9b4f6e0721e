/*
 * Moves a target along a curve at a pace that depends on length, not on the spacing of the points.
 * Begin cuts the curve into short straight pieces and records the length up to each; Show turns
 * progress into a distance and looks up the place in that table. Without a target Begin leaves the
 * table empty, and Show and Rewind then do nothing.
 */
#include "engine/motion/PathTween.h"

#include <algorithm>
#include <cstddef>
#include <utility>

namespace Engine::Detail {
namespace {

constexpr float Epsilon = 1e-5f;

/// Returns a point between `b` and `c` on the Catmull-Rom spline through all four.
glm::vec3 CatmullRom(glm::vec3 a, glm::vec3 b, glm::vec3 c, glm::vec3 d, float t) {
    return 0.5f * (2.0f * b + (c - a) * t + (2.0f * a - 5.0f * b + 4.0f * c - d) * (t * t) +
                   (3.0f * b - a - 3.0f * c + d) * (t * t * t));
}

/// Returns the rotation whose forward axis (+z) points in this direction, as upright as possible.
glm::quat LookRotation(glm::vec3 direction) {
    // A nearly vertical direction would be almost parallel to the y axis and leave the roll
    // undefined, so z serves as up there.
    const auto up = std::abs(direction.y) > 0.999f ? glm::vec3(0, 0, 1) : glm::vec3(0, 1, 0);
    return glm::quatLookAtLH(direction, up);
}

}  // namespace

PathTween::PathTween(
    Ref<Transform> target, std::vector<glm::vec3> points, float seconds, std::optional<float> lookAhead)
    : Motion(Seconds(seconds)), target(target), points(std::move(points)), lookAhead(lookAhead) {}

void PathTween::Begin() {
    if (!target) return;
    const auto here = target->Position();
    // Also guarantees at least one point, while a path that already starts here gets no extra
    // piece of zero length.
    if (points.empty() || glm::distance(points.front(), here) > Epsilon) points.insert(points.begin(), here);

    constexpr int SegmentsBetweenPoints = 10;
    const auto count = points.size();
    polyline = {points.front()};
    lengths = {0};
    for (std::size_t i = 0; i + 1 < count; ++i) {
        // The spline needs a neighbour on both sides, so the ends are mirrored: for points at 0
        // and 10 the one before is at -10.
        const auto before = i > 0 ? points[i - 1] : 2.0f * points[0] - points[1];
        const auto after = i + 2 < count ? points[i + 2] : 2.0f * points[i + 1] - points[i];
        for (int segment = 1; segment <= SegmentsBetweenPoints; ++segment) {
            const float t = static_cast<float>(segment) / SegmentsBetweenPoints;
            const auto next = CatmullRom(before, points[i], points[i + 1], after, t);
            lengths.push_back(lengths.back() + glm::distance(polyline.back(), next));
            polyline.push_back(next);
        }
    }
}

glm::vec3 PathTween::At(float fraction) const {
    const float distance = fraction * lengths.back();
    // Finds the first length that isn't below `distance`. The one before it is smaller, so the
    // division below never has a divisor of 0, even where points coincide.
    const auto end = std::ranges::lower_bound(lengths, distance);
    if (end == lengths.begin()) return polyline.front();
    if (end == lengths.end()) return polyline.back();
    const auto i = static_cast<std::size_t>(end - lengths.begin());
    return glm::mix(polyline[i - 1], polyline[i], (distance - lengths[i - 1]) / (lengths[i] - lengths[i - 1]));
}

void PathTween::Show() {
    if (!target || polyline.empty()) return;
    const auto here = At(Progress());
    target->SetPosition(here);
    if (!lookAhead) return;
    // Near the end the point ahead is held at the path's end and the gap shrinks to nothing. The
    // target then keeps its last rotation.
    const auto ahead = At(std::min(Progress() + *lookAhead, 1.0f)) - here;
    if (glm::length(ahead) > Epsilon) target->SetRotation(LookRotation(glm::normalize(ahead)));
}

void PathTween::Rewind() {
    if (target && !polyline.empty()) target->SetPosition(polyline.front());
}

}  // namespace Engine::Detail
