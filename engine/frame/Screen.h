#pragma once

#include "engine/objects/Signal.h"
#include "engine/scene/RectTransform.h"

#include <glm/glm.hpp>

namespace Engine {

/// The upright part of the window in which the game is shown. Cameras, canvases and the pointer share it.
///
/// It is `Reference.x` units wide and at least `Reference.y` high, however large the window is. What a wide window has
/// left beside it belongs to the scenery. A canvas unit is a reference pixel; the canvases' origin is the middle.
namespace Screen {

inline constexpr glm::vec2 Reference{1080, 2220};

/// In pixels. A minimised window has none; the screen then stays as it was.
glm::vec2 WindowSize();
void SetWindowSize(glm::vec2 pixels);
/// False while the window is minimised.
bool IsShown();

// In pixels, counted from the screen's lower left corner.
glm::vec2 Size();
/// The part that no notch or rounded corner hides.
Rect SafeArea();
/// Shares of the screen that are hidden at its lower left and upper right.
void SetUnsafeMargins(glm::vec2 lowerLeft, glm::vec2 upperRight);

/// Where the screen's lower left corner is in the window, in pixels from the window's.
glm::vec2 Offset();
/// Turns what the platform tells (pixels from the window's upper left corner) into a point of the screen.
glm::vec2 FromWindow(glm::vec2 pixels);

/// Pixels of a canvas unit.
float Scale();
/// In canvas units.
glm::vec2 CanvasSize();
glm::vec2 ToCanvas(glm::vec2 screenPoint);
glm::vec2 FromCanvas(glm::vec2 canvasPoint);

/// Called inside of every change of the above: who depends on the screen's size follows at once.
Signal<>& Changed();

}  // namespace Screen

}  // namespace Engine
