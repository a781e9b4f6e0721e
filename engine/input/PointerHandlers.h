#pragma once

#include "engine/scene/GameObject.h"

#include <glm/glm.hpp>

namespace Engine {

/// What the pointer meets at a place.
struct PointerHit {
    Ref<GameObject> object;
    glm::vec3 point{0};  ///< in the world; on a canvas in canvas units

    explicit operator bool() const { return static_cast<bool>(object); }
};

/// What a handler is told. Places are in the screen's pixels; `Screen::ToCanvas` and cameras turn them into others.
struct PointerEvent {
    glm::vec2 position{0};
    glm::vec2 pressPosition{0};
    glm::vec2 delta{0};  ///< since the last event
    glm::vec2 wheel{0};  ///< notches
    PointerHit hit;      ///< what lies under the pointer now
    /// Ended without letting go there: by a drag, by switching off or destroying the handler, by losing the window.
    bool isCancelled = false;
};

// Interfaces of components. Press, click, drag, hover and wheel each look for their own handler, upwards from what was
// hit; all that listen on its object hear it. Whoever got a press or a drag gets its end too, whatever happens
// meanwhile.

class IPressHandler {
public:
    virtual void OnPress(const PointerEvent& event) = 0;
    virtual void OnRelease(const PointerEvent&) {}

protected:
    ~IPressHandler() = default;
};

/// Pressed and released on the same handler, with no drag between. The second half of a double click whose first half
/// was another handler's doesn't count.
class IClickHandler {
public:
    virtual void OnClick(const PointerEvent& event) = 0;

protected:
    ~IClickHandler() = default;
};

class IDragHandler {
public:
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent& event) = 0;
    virtual void OnDragEnd(const PointerEvent&) {}

protected:
    ~IDragHandler() = default;
};

class IHoverHandler {
public:
    virtual void OnHoverBegin(const PointerEvent& event) = 0;
    virtual void OnHoverEnd(const PointerEvent& event) = 0;

protected:
    ~IHoverHandler() = default;
};

class IWheelHandler {
public:
    virtual void OnWheel(const PointerEvent& event) = 0;

protected:
    ~IWheelHandler() = default;
};

}  // namespace Engine
