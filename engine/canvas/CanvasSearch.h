#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/RectTransform.h"

#include <optional>

namespace Engine {

/// The frontmost graphic at a point of the screen that catches the pointer.
PointerHit FindOnCanvases(glm::vec2 screenPoint);

/// A point of the screen in a rectangle's own space; none when the rectangle is seen from its edge.
std::optional<glm::vec2> ToRectangle(const RectTransform& rectangle, glm::vec2 screenPoint);
/// The same for a point in canvas units.
std::optional<glm::vec2> ToRectangleFromCanvas(const RectTransform& rectangle, glm::vec2 canvasPoint);

}  // namespace Engine
