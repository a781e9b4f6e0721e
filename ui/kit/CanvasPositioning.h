#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"
#include "engine/frame/Screen.h"

#include <glm/glm.hpp>

/// Conversions to positions on a canvas, relative to its centre.
namespace UI::CanvasPositioningExtensions {

/// `viewportPosition` is a fraction of the screen, from (0, 0) at the lower left to (1, 1).
inline glm::vec3 ViewportToCanvasPosition(const Engine::Canvas& canvas, glm::vec2 viewportPosition) {
    return {(viewportPosition - 0.5f) * canvas.GetRect().SizeDelta(), 0};
}
/// `screenPosition` is in pixels.
inline glm::vec3 ScreenToCanvasPosition(const Engine::Canvas& canvas, glm::vec2 screenPosition) {
    return ViewportToCanvasPosition(canvas, screenPosition / Engine::Screen::Size());
}
/// Projects a point of the world with the given camera, or with the main one by default.
inline glm::vec3 WorldToCanvasPosition(
    const Engine::Canvas& canvas, glm::vec3 worldPosition, Engine::Ref<Engine::Camera> camera = {}) {
    if (!camera) camera = Engine::Camera::Main();
    return ViewportToCanvasPosition(canvas, camera->WorldToViewportPoint(worldPosition));
}

}  // namespace UI::CanvasPositioningExtensions
