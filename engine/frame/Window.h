#pragma once

#include "engine/frame/WindowPlace.h"

#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

struct Picture;

/// The program's window with its graphics context. Without a display the window is invisible, but everything can still
/// be drawn and read back.
class Window {
public:
    /// Opens a window of this size. With `remembersPlacement` it opens where the player left it or, the first time, as
    /// large as the screen allows in the same aspect ratio.
    Window(const std::string& title, glm::ivec2 size, bool remembersPlacement = false);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// Whether this machine can show a window at all.
    static bool HasDisplay();

    bool IsVisible() const;
    /// In physical pixels; zero while minimised.
    glm::ivec2 PixelSize() const;

    /// Handles the events since the last call: passes pointer and keys to `Input`, and reports focus and closing.
    void PollEvents();
    /// Shows the drawn frame, and with the first one the window itself. With vertical sync this waits for the screen.
    void Present();
    /// Returns whether the window's contents were lost since the last call and have to be shown again.
    bool TakeRedrawRequest();
    void SetIcon(Picture icon);
    /// Restores the window if it is minimised, and brings it to the front.
    void Raise();
    /// In hertz; 0 if unknown.
    int RefreshRate() const;
    void SetVerticalSync(bool on);
    /// Whether `Present` waits for the screen. Not every machine supports that, and a hidden window never waits.
    bool WaitsForVerticalSync() const;

private:
    void RememberPlace();

    struct Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace Engine
