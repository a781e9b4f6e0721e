#include "engine/drawing/Camera.h"

#include "engine/frame/Screen.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <vector>

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

std::vector<Ref<Camera>> cameras;  // those that show the world
std::vector<Ref<Camera>> canvasCameras;

/// World units per pixel.
float UnitsPerPixel(float halfHeight) { return 2 * halfHeight / (Screen::ReferenceSize.y * Screen::Scale()); }

glm::mat4 ViewMatrix(const Transform& transform) {
    return glm::mat4_cast(glm::inverse(transform.Rotation())) * glm::translate(glm::mat4(1), -transform.Position());
}

}  // namespace

Ref<Camera> Camera::Main() {
    const auto found = std::ranges::find_if(cameras, [](const auto& camera) { return camera && camera->main; });
    return found == cameras.end() ? Ref<Camera>() : *found;
}

Ref<Camera> Camera::ForCanvases() { return canvasCameras.empty() ? Ref<Camera>() : canvasCameras.back(); }

std::span<const Ref<Camera>> Camera::All() { return cameras; }

void Camera::OnEnabled() {
    if (forCanvases) {
        halfHeight = Screen::ReferenceSize.y / 2;
        canvasCameras.emplace_back(this);
        return;
    }
    std::erase_if(cameras, [](const auto& camera) { return !camera; });
    cameras.insert(std::ranges::upper_bound(cameras, order, {}, &Camera::Order), Ref<Camera>(this));
}

void Camera::OnDisabled() { std::erase(forCanvases ? canvasCameras : cameras, Ref<Camera>(this)); }

glm::mat4 Camera::ToClip() const {
    const auto half = Screen::WindowSize() * UnitsPerPixel(halfHeight) / 2.0f;
    return glm::ortho(-half.x, half.x, -half.y, half.y, -depth, depth) * ViewMatrix(GetTransform());
}

Ray Camera::ScreenPointToRay(glm::vec2 screenPoint) const {
    const auto fromCenter = (screenPoint - Screen::Size() / 2.0f) * UnitsPerPixel(halfHeight);
    const auto& transform = GetTransform();
    const auto rotation = transform.Rotation();
    return {transform.Position() + rotation * glm::vec3(fromCenter, depth), rotation * glm::vec3(0, 0, -1)};
}

glm::vec2 Camera::WorldToScreenPoint(glm::vec3 worldPoint) const {
    const auto viewPoint = ViewMatrix(GetTransform()) * glm::vec4(worldPoint, 1);
    return glm::vec2(viewPoint) / UnitsPerPixel(halfHeight) + Screen::Size() / 2.0f;
}

float Camera::DepthOf(glm::vec3 worldPoint) const { return -(ViewMatrix(GetTransform()) * glm::vec4(worldPoint, 1)).z; }

glm::vec3 Camera::ScreenToWorldPoint(glm::vec2 screenPoint, float distance) const {
    return ScreenPointToRay(screenPoint).At(depth + distance);
}

glm::vec2 Camera::WorldToViewportPoint(glm::vec3 worldPoint) const {
    return WorldToScreenPoint(worldPoint) / Screen::Size();
}

glm::vec3 Camera::ViewportToWorldPoint(glm::vec2 viewportPoint, float distance) const {
    return ScreenToWorldPoint(viewportPoint * Screen::Size(), distance);
}

}  // namespace Engine
