#pragma once

#include "engine/input/InputEvents.h"
#include "engine/objects/Ref.h"

namespace Engine {

/// Gets events before anybody below it; the console is one.
class IInputLayer {
public:
    /// True when the event is this layer's and nobody else's. Who takes a press also gets all up to its release.
    virtual bool TakeInput(const InputEvent& event) = 0;

protected:
    ~IInputLayer() = default;
};

/// Pointer and keys, as asked for per frame. What scene objects get from the pointer is in `PointerHandlers.h`.
namespace Input {

/// Files an event for the beginning of the next frame.
void Post(InputEvent event);

/// Puts a layer in front of canvases and world; the highest order is asked first. It leaves when it is gone.
void AddLayer(Ref<IInputLayer> layer, int order = 0);

// The pointer, whoever takes it. Its place is in the screen's pixels, from the lower left corner.
glm::vec2 PointerPosition();
bool IsPointerDown();
bool WasPointerPressed();
/// Whether a layer in front of the scene has it.
bool IsPointerTaken();

// Keys that no layer and no focused text input took. The device's back key is `KeyCode::Escape`.
bool IsKeyDown(KeyCode key);
bool WasKeyPressed(KeyCode key);

// The frame's steps: hand out what was posted; end the press or drag of whoever was switched off or destroyed.
void HandOut();
void EndLost();
/// Whoever holds the pointer or a key loses it: the window is no longer in use.
void LetGoOfAll();
/// Back to the start, for another run in the same process.
void Reset();

}  // namespace Input

}  // namespace Engine
