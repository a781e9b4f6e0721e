/*
 * Translates SDL events into the engine's own input events and queues them with `Input::Post`.
 * `PostInput` chooses by event type, and the helpers above it convert positions, buttons, keys and
 * modifiers. No handler runs from here: the queued events wait until `Input::DispatchEvents` hands
 * them out. No state is kept between calls.
 */
#include "engine/frame/WindowInput.h"

#include "engine/frame/Screen.h"
#include "engine/input/Input.h"

#include <optional>

#include <SDL.h>

namespace Engine {
namespace {

/// Converts window coordinates to screen pixels. On high-resolution displays a window unit is more than one pixel.
glm::vec2 ScreenPosition(Uint32 window, float x, float y) {
    int width = 0, height = 0;
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
    // With 1600 pixels across a window 800 units wide the factor is 2, so x = 100 becomes 200. If
    // either length is zero, the factor falls back to 1 instead of dividing by zero.
    const auto pixelsPerUnit = width > 0 && height > 0 ? Screen::WindowSize() / glm::vec2(width, height) : glm::vec2(1);
    return Screen::FromWindow(glm::vec2(x, y) * pixelsPerUnit);
}

// Each mask covers the left and the right key. The GUI key, which is Command on a Mac, counts as
// control, so shortcuts work with either.
Modifiers ToModifiers(int mask) {
    return {(mask & KMOD_SHIFT) != 0, (mask & (KMOD_CTRL | KMOD_GUI)) != 0, (mask & KMOD_ALT) != 0};
}

// Empty for further buttons, such as those on the side of a mouse; `PostInput` then posts nothing
// for them.
std::optional<PointerButton> ButtonOf(Uint8 button) {
    switch (button) {
        case SDL_BUTTON_LEFT:
            return PointerButton::Primary;
        case SDL_BUTTON_RIGHT:
            return PointerButton::Secondary;
        case SDL_BUTTON_MIDDLE:
            return PointerButton::Middle;
        default:
            return {};
    }
}

// Letters, digits and function keys are mapped by their distance from the first of their range:
// `SDLK_c` is 2 after `SDLK_a`, which gives `KeyCode::A` + 2 = `KeyCode::C`. This relies on
// `KeyCode` listing each of these ranges unbroken and in the same order as SDL.
KeyCode KeyOf(SDL_Keycode key) {
    const auto fromRange = [key](SDL_Keycode first, KeyCode code) {
        return static_cast<KeyCode>(static_cast<int>(code) + (key - first));
    };
    if (key >= SDLK_a && key <= SDLK_z) return fromRange(SDLK_a, KeyCode::A);
    if (key >= SDLK_0 && key <= SDLK_9) return fromRange(SDLK_0, KeyCode::Digit0);
    if (key >= SDLK_F1 && key <= SDLK_F12) return fromRange(SDLK_F1, KeyCode::F1);
    switch (key) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return KeyCode::Escape;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return KeyCode::Enter;
        case SDLK_TAB:
            return KeyCode::Tab;
        case SDLK_BACKSPACE:
            return KeyCode::Backspace;
        case SDLK_DELETE:
            return KeyCode::Delete;
        case SDLK_SPACE:
            return KeyCode::Space;
        case SDLK_BACKQUOTE:
            return KeyCode::Backquote;
        case SDLK_LEFT:
            return KeyCode::Left;
        case SDLK_RIGHT:
            return KeyCode::Right;
        case SDLK_UP:
            return KeyCode::Up;
        case SDLK_DOWN:
            return KeyCode::Down;
        case SDLK_HOME:
            return KeyCode::Home;
        case SDLK_END:
            return KeyCode::End;
        case SDLK_PAGEUP:
            return KeyCode::PageUp;
        case SDLK_PAGEDOWN:
            return KeyCode::PageDown;
        default:
            // The event is still posted, so all keys without a code of their own share this one.
            return KeyCode::Unknown;
    }
}

}  // namespace

void PostInput(const SDL_Event& event) {
    switch (event.type) {
        case SDL_MOUSEMOTION:
            Input::Post(PointerMoved{ScreenPosition(event.motion.windowID, event.motion.x, event.motion.y)});
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (const auto button = ButtonOf(event.button.button)) {
                const auto position = ScreenPosition(event.button.windowID, event.button.x, event.button.y);
                // SDL's button events carry no modifiers, so the current keyboard state is read
                // instead.
                Input::Post(PointerPressed{position, *button, ToModifiers(SDL_GetModState())});
            }
            break;
        case SDL_MOUSEBUTTONUP:
            if (const auto button = ButtonOf(event.button.button)) {
                Input::Post(
                    PointerReleased{ScreenPosition(event.button.windowID, event.button.x, event.button.y), *button});
            }
            break;
        case SDL_MOUSEWHEEL: {
            // With flipped ("natural") scrolling SDL reports the opposite signs; this turns them
            // back, so that positive is right and up either way.
            const float sign = event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1 : 1;
            Input::Post(WheelTurned{
                ScreenPosition(event.wheel.windowID, event.wheel.mouseX, event.wheel.mouseY),
                sign * glm::vec2(event.wheel.preciseX, event.wheel.preciseY)});
            break;
        }
        case SDL_KEYDOWN:
            Input::Post(
                KeyPressed{KeyOf(event.key.keysym.sym), ToModifiers(event.key.keysym.mod), event.key.repeat != 0});
            break;
        case SDL_KEYUP:
            Input::Post(KeyReleased{KeyOf(event.key.keysym.sym)});
            break;
        case SDL_TEXTINPUT:
            // Copies the characters into a string, since the SDL event may be gone when the queue
            // is dispatched.
            Input::Post(TextTyped{event.text.text});
            break;
        default:
            break;
    }
}

}  // namespace Engine
