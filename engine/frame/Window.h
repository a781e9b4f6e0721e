#pragma once

#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

/// The program's window with its drawing context. Without a display there is none to see, but everything can still be
/// drawn and read back.
class Window {
public:
    Window(const std::string& title, glm::ivec2 size);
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
    void SetVerticalSync(bool on);
    /// Whether `Present` waits for the screen; not every machine can.
    bool SetsPace() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

}  // namespace Engine
