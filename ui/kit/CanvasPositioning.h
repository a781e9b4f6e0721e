#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"
#include "engine/frame/Screen.h"

#include <glm/glm.hpp>

/// Where things stand on a canvas, counted from its middle.
namespace UI::CanvasPositioningExtensions {

/// Of a share of the screen, from (0, 0) at its lower left to (1, 1).
inline glm::vec3 ViewportToCanvasPosition(const Engine::Canvas& canvas, glm::vec2 viewportPosition) {
    return {(viewportPosition - 0.5f) * canvas.GetRect().SizeDelta(), 0};
}
/// Of a point in the screen's pixels.
inline glm::vec3 ScreenToCanvasPosition(const Engine::Canvas& canvas, glm::vec2 screenPosition) {
    return ViewportToCanvasPosition(canvas, screenPosition / Engine::Screen::Size());
}
/// As the camera sees it; the main one when none is given.
inline glm::vec3 WorldToCanvasPosition(
    const Engine::Canvas& canvas, glm::vec3 worldPosition, Engine::Ref<Engine::Camera> camera = {}) {
    if (!camera) camera = Engine::Camera::Main();
    return ViewportToCanvasPosition(canvas, camera->WorldToViewportPoint(worldPosition));
}

}  // namespace UI::CanvasPositioningExtensions
