#pragma once

#include "engine/scene/GameObject.h"

#include <glm/glm.hpp>

namespace Engine {

/// The object hit by the pointer; empty if there is none.
struct PointerHit {
    Ref<GameObject> object;
    glm::vec3 point{0};  ///< in world space, or in canvas units for a hit on a canvas

    explicit operator bool() const { return static_cast<bool>(object); }
};

/// The data passed to pointer handlers. Positions are in screen pixels; `Screen::ToCanvas` and cameras convert them.
struct PointerEvent {
    glm::vec2 position{0};
    glm::vec2 pressPosition{0};
    glm::vec2 delta{0};  ///< since the last event
    glm::vec2 wheel{0};  ///< notches
    PointerHit hit;      ///< what is under the pointer now
    /// The press or drag ended without a release: a drag took over, the handler was switched off or destroyed, or the
    /// window lost the focus.
    bool isCancelled = false;
};

// Interfaces for components. Each kind of event looks for its own handler, from the hit object upwards, and goes to all
// such handlers on the first object that has one. A handler that got the beginning of a press or drag always gets the
// end as well.

class IPressHandler {
public:
    virtual void OnPress(const PointerEvent& event) = 0;
    virtual void OnRelease(const PointerEvent&) {}

protected:
    ~IPressHandler() = default;
};

/// Handles a press and release on the same handler without a drag in between. The second half of a double click doesn't
/// count if the first half went to another handler.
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
