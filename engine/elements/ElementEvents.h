#pragma once

#include "engine/input/InputEvents.h"
#include "engine/objects/Ref.h"

#include <string>

#include <glm/vec2.hpp>

namespace Engine {

class Element;

/// Base of what elements are told, and of events that others send by `Element::Send`. With `Bubbles` those above hear
/// it too, one after the other, until somebody stops it.
struct ElementEvent {
    static constexpr bool Bubbles = false;

    /// To whom it was sent.
    Ref<Element> target;

    void Stop() { isStopped = true; }
    bool IsStopped() const { return isStopped; }

private:
    bool isStopped = false;
};

// It joins or leaves a panel, by itself or with something above it.
struct AttachEvent : ElementEvent {};
struct DetachEvent : ElementEvent {};

/// It has another size after a layout; none at all while it or something above isn't displayed.
struct SizeEvent : ElementEvent {
    glm::vec2 size{0};
};

/// Places are in the panel's units, from its upper left corner; y points down.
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
/// The pointer is no longer over it or anything inside, also while it holds the pointer; or it has lost the pointer: to
/// a list that is dragged, to another window, or because it is no longer there to be pressed. A press ends without a
/// click.
struct PointerLeaveEvent : ElementPointerEvent {};
/// The pointer has gone so far since it was pressed that it means to drag. Who stops this keeps the pointer from the
/// scroll views around it.
struct DragEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
    glm::vec2 way{0};  ///< since the press
};
struct WheelEvent : ElementPointerEvent {
    static constexpr bool Bubbles = true;
    glm::vec2 notches{0};  ///< positive is right and up
};

struct FocusEvent : ElementEvent {};
struct BlurEvent : ElementEvent {};
/// Goes to the element with the focus, else to the panel's root. Who stops it keeps it from the game.
struct KeyEvent : ElementEvent {
    static constexpr bool Bubbles = true;
    KeyPressed pressed;
};

/// Goes the same way.
struct TypeEvent : ElementEvent {
    static constexpr bool Bubbles = true;
    std::string text;
};

/// A `ScrollElement` shows another part of its content, or its content or window has another height.
struct ScrollEvent : ElementEvent {};

/// The player has edited a `ValueField`; what code sets is not reported.
template <class T>
struct ChangeEvent : ElementEvent {
    T value{};
};

}  // namespace Engine
