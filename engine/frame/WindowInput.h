#pragma once

union SDL_Event;

namespace Engine {

/// Hands what the window tells of pointer, keys and typing to the input; everything else is passed over.
void PostInput(const SDL_Event& event);

}  // namespace Engine
