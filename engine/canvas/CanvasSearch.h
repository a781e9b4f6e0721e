#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/RectTransform.h"

#include <optional>

namespace Engine {

/// Returns the frontmost graphic that catches the pointer at a point of the screen.
PointerHit HitTestCanvases(glm::vec2 screenPoint);

/// Converts a point of the screen to a rectangle's own space; empty if the rectangle is seen edge-on.
std::optional<glm::vec2> ScreenToLocal(const RectTransform& rectangle, glm::vec2 screenPoint);
/// The same for a point in canvas units.
std::optional<glm::vec2> CanvasToLocal(const RectTransform& rectangle, glm::vec2 canvasPoint);

}  // namespace Engine
