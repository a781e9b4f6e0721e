#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/drawing/Camera.h"

/// Where things of the world are on a canvas, from its middle.
inline namespace CanvasPositioningExtensions {

/// As the camera sees it; the main one when none is given.
glm::vec3 WorldToCanvasPosition(
    const Engine::Canvas& canvas, glm::vec3 worldPosition, Engine::Ref<Engine::Camera> camera = {});
/// Of a share of the screen, from (0, 0) at its lower left to (1, 1).
glm::vec3 ViewportToCanvasPosition(const Engine::Canvas& canvas, glm::vec3 viewportPosition);
/// Of a point in the screen's pixels.
glm::vec3 ScreenToCanvasPosition(const Engine::Canvas& canvas, glm::vec3 screenPosition);

}  // namespace CanvasPositioningExtensions
