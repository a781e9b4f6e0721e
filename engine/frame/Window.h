#pragma once

#include "engine/frame/WindowPlace.h"

#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

struct Picture;

/// The program's window with its drawing context. Without a display there is none to see, but everything can still be
/// drawn and read back.
class Window {
public:
    /// As large as it is told; or, if the player may arrange it, as high as the screen allows in that shape, and next
    /// time where it was left.
    Window(const std::string& title, glm::ivec2 size, bool isPlayers = false);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// Whether this machine can show a window at all.
    static bool HasDisplay();

    bool IsVisible() const;
    /// In the device's own pixels; zero while minimised.
    glm::ivec2 PixelSize() const;

    /// Hands what has happened since the last call to the input, and tells the program about focus and closing.
    void TakeEvents();
    /// Shows what has been drawn, and the window itself with the first picture; with vertical sync this waits for the
    /// screen.
    void Present();
    /// Whether the system has lost what the window showed, since the last call.
    bool TakeLoss();
    /// What task bars and lists of windows show for it.
    void SetIcon(Picture icon);
    /// Before all others, for somebody who looks for it.
    void Raise();
    /// How often a second the screen shows a new picture; 0 when it doesn't say.
    int RefreshRate() const;
    void SetVerticalSync(bool on);
    /// Whether `Present` waits for the screen; not every machine can.
    bool SetsPace() const;

private:
    void NotePlace();

    struct Inside;
    std::unique_ptr<Inside> inside;
};

}  // namespace Engine
