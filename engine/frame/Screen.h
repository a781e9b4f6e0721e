#pragma once

#include "engine/objects/Signal.h"
#include "engine/scene/RectTransform.h"

#include <glm/glm.hpp>

namespace Engine {

/// The upright area of the window in which the game is shown, shared by cameras, canvases and the pointer.
///
/// It is always `ReferenceSize.x` canvas units wide and at least `ReferenceSize.y` high, whatever the size of the
/// window. The space beside it in a wide window shows only scenery. Canvas coordinates start at its centre.
namespace Screen {

inline constexpr glm::vec2 ReferenceSize{1080, 2220};

/// In pixels. Keeps its last value while the window is minimised.
glm::vec2 WindowSize();
void SetWindowSize(glm::vec2 pixels);
/// False while the window is minimised.
bool IsShown();

// In pixels, from the screen's lower left corner.
glm::vec2 Size();
/// The part that isn't hidden by notches or rounded corners.
Rect SafeArea();
/// Sets the hidden margins (left and bottom, right and top) as fractions of the screen's size.
void SetUnsafeMargins(glm::vec2 lowerLeft, glm::vec2 upperRight);

/// Position of the screen's lower left corner in the window, in pixels from the window's own.
glm::vec2 Offset();
/// Converts a point of the window (pixels from its upper left corner) to one of the screen.
glm::vec2 FromWindow(glm::vec2 pixels);

/// Pixels per canvas unit.
float Scale();
/// In canvas units.
glm::vec2 CanvasSize();
glm::vec2 ToCanvas(glm::vec2 screenPoint);
glm::vec2 FromCanvas(glm::vec2 canvasPoint);

/// Signalled during each change of the above, so that everything that depends on the screen's size follows at once.
Signal<>& Changed();

}  // namespace Screen

}  // namespace Engine
