#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"

#include <glm/glm.hpp>

/// Where things stand on a canvas, counted from its middle.
namespace UI::CanvasPositioningExtensions {

inline glm::vec3 ViewportToCanvasPosition(const Engine::Canvas& canvas, glm::vec2 viewportPosition) {
    return {(viewportPosition - 0.5f) * canvas.GetRect().SizeDelta(), 0};
}

/// As the camera sees it; the main one when none is given.
inline glm::vec3 WorldToCanvasPosition(
    const Engine::Canvas& canvas, glm::vec3 worldPosition, Engine::Ref<Engine::Camera> camera = {}) {
    if (!camera) camera = Engine::Camera::Main();
    return ViewportToCanvasPosition(canvas, camera->WorldToViewportPoint(worldPosition));
}

}  // namespace UI::CanvasPositioningExtensions
