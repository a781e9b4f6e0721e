#pragma once

#include "engine/input/InputEvents.h"
#include "engine/objects/Ref.h"

namespace Engine {

/// Receives input events before lower layers and the scene do, as the developers' console needs.
class IInputLayer {
public:
    /// Returns true to consume the event. A layer that consumes a press of the primary button also gets all pointer
    /// events up to its release.
    virtual bool HandleInput(const InputEvent& event) = 0;

protected:
    ~IInputLayer() = default;
};

/// The state of pointer and keys in this frame. For pointer events on scene objects, see `PointerHandlers.h`.
namespace Input {

/// Queues an event for the beginning of the next frame.
void Post(InputEvent event);

/// Adds a layer in front of canvases and world. Higher orders get events first. Layers that are gone are ignored.
void AddLayer(Ref<IInputLayer> layer, int order = 0);

// The pointer, even while a layer consumes its events. Positions are in screen pixels, from the lower left corner.
glm::vec2 PointerPosition();
bool IsPointerDown();
bool WasPointerPressed();
/// Whether a layer in front of the scene consumed the last pointer event.
bool IsPointerConsumed();

// Only keys that no layer and no focused text input consumed. The device's back key is `KeyCode::Escape`.
bool IsKeyDown(KeyCode key);
bool WasKeyPressed(KeyCode key);

// Steps of the frame: dispatch the posted events; cancel presses and drags whose handler was switched off or destroyed.
void DispatchEvents();
void CancelOrphanedPresses();
/// Releases the pointer and all keys, since the window has lost the focus.
void ReleaseAll();
/// Resets all input state for another run in the same process.
void Reset();

}  // namespace Input

}  // namespace Engine
