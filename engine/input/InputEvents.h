#pragma once

#include <string>
#include <variant>

#include <glm/vec2.hpp>

namespace Engine {

/// Keys by their meaning in the keyboard layout, not by position. The device's back key is `Escape`.
enum class KeyCode {
    Unknown,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Space,
    Backquote,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
};

/// The modifier keys held during an event.
struct Modifiers {
    bool shift = false;
    bool control = false;
    bool alt = false;
};

enum class PointerButton { Primary, Secondary, Middle };

// Events posted by the window or by tests. Positions are in screen pixels, from the lower left corner.
struct PointerMoved {
    glm::vec2 position{0};
};
struct PointerPressed {
    glm::vec2 position{0};
    PointerButton button = PointerButton::Primary;
    Modifiers modifiers;
};
struct PointerReleased {
    glm::vec2 position{0};
    PointerButton button = PointerButton::Primary;
    bool isLost = false;  ///< not released by the player: the window lost the focus
};
struct WheelTurned {
    glm::vec2 position{0};
    glm::vec2 steps{0};  ///< notches; positive is right and up
};
struct KeyPressed {
    KeyCode key = KeyCode::Unknown;
    Modifiers modifiers;
    bool isRepeated = false;  ///< auto-repeat of a held key
};
struct KeyReleased {
    KeyCode key = KeyCode::Unknown;
};
struct TextTyped {
    std::string text;
};

using InputEvent =
    std::variant<PointerMoved, PointerPressed, PointerReleased, WheelTurned, KeyPressed, KeyReleased, TextTyped>;

}  // namespace Engine
