#pragma once

#include "engine/input/InputEvents.h"
#include "engine/objects/Ref.h"

#include <string>

#include <glm/vec2.hpp>

namespace Engine {

class Element;

/// Base of all events for `Element::Send`, including custom ones. With `Bubbles`, an event goes on to each ancestor in
/// turn until a handler stops it.
struct ElementEvent {
    static constexpr bool Bubbles = false;

    /// The element that the event was sent to, also while it bubbles.
    Ref<Element> target;

    void Stop() { isStopped = true; }
    bool IsStopped() const { return isStopped; }

private:
    bool isStopped = false;
};

// The element has joined or left a panel, alone or with an ancestor.
struct AttachEvent : ElementEvent {};
struct DetachEvent : ElementEvent {};

/// The element's size has changed in a layout pass. Zero while it or an ancestor isn't displayed.
struct SizeEvent : ElementEvent {
    glm::vec2 size{0};
};

/// Positions are in the panel's units, from its upper left corner; y points down.
struct ElementPointerEvent : ElementEvent {
    glm::vec2 position{0};
    glm::vec2 delta{0};  ///< since the last event
    /// Whether the primary button is held.
    bool isDown = false;
};
struct PointerDownEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
    PointerButton button = PointerButton::Primary;
    Modifiers modifiers;
    int clicks = 1;  ///< 2 for a double click
};
struct PointerMoveEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
};
struct PointerUpEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
    PointerButton button = PointerButton::Primary;
};
/// The pointer has left the element and its descendants, even if the element holds it. Also sent when a held pointer is
/// lost: to a dragged list, to another window, or because the element leaves the panel. A press in progress ends
/// without a click.
struct PointerLeaveEvent : ElementPointerEvent {};
/// The pressed pointer has moved far enough to begin a drag. Stopping this event keeps the surrounding scroll views
/// from scrolling.
struct DragEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
    glm::vec2 offset{0};  ///< from where the pointer was pressed
};
struct WheelEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
    glm::vec2 notches{0};  ///< positive is right and up
};

struct FocusEvent : ElementEvent {};
struct BlurEvent : ElementEvent {};
/// Sent to the focused element, and then kept from the game. Without a focus it is sent to the panel's root, and the
/// game gets it too unless a handler stops it.
struct KeyEvent : ElementEvent {
    static constexpr bool Bubbles = true;
    KeyPressed pressed;
};

/// Typed text, sent in the same way.
struct TypeEvent : ElementEvent {
    static constexpr bool Bubbles = true;
    std::string text;
};

/// A `ScrollElement` has scrolled, or the height of its content or visible area has changed.
struct ScrollEvent : ElementEvent {};

/// The user has edited a `ValueField`. Not sent for values set by code.
template <class T>
struct ChangeEvent : ElementEvent {
    T value{};
};

}  // namespace Engine
