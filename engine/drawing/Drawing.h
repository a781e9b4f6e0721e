#pragma once

#include "engine/drawing/Picture.h"

#include <glm/vec2.hpp>

namespace Engine {

/// Draws the world as its cameras see it, and the canvases on top.
namespace Drawing {

// These need the window's OpenGL context. Without `drawsFrames`, `DrawFrame` does nothing and only `TakePicture` draws.
void Begin(bool drawsFrames = true);
void End();

/// Whether there is a graphics card; otherwise drawing runs in software.
bool HasGpu();

/// Draws the frame, repainting only what has changed. Does nothing without a visible window.
void DrawFrame();
/// Copies the frame to the window. Returns false if the window already shows it, unless `force` is set.
bool ShowFrame(bool force);
/// Returns the last frame that was drawn; empty if there is none.
Picture ReadFrame();

/// Frees the textures of all pictures. Those still in use are drawn again, so call this when most of them aren't.
void ReleasePictures();

/// Draws everything as it would look in a window of this size.
Picture TakePicture(glm::ivec2 size);

}  // namespace Drawing

}  // namespace Engine
