#pragma once

union SDL_Event;

namespace Engine {

/// Posts the window's pointer, key and text events to `Input`; ignores all others.
void PostInput(const SDL_Event& event);

}  // namespace Engine
