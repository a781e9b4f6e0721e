#pragma once

#include "engine/frame/Window.h"

#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

struct ProgramOptions {
    std::string title = "Tessaril";
    /// An SVG file in the content folder, such as "Assets/Bundles/Icons/coin.svg"; empty for the system's default icon.
    std::string icon;
    glm::ivec2 size{540, 1110};
    /// Without a window nothing is drawn; everything else works the same.
    bool window = true;
    /// The window is as high as the screen allows and reopens where the player left it.
    bool restoresWindowPlace = false;
    /// If false, only `Drawing::TakePicture` draws: many times faster when nobody is watching.
    bool drawsFrames = true;
};

/// One run of the program, from start to quit. The game, tests and simulations all use it.
class Program {
public:
    explicit Program(const ProgramOptions& options = {});
    /// Quits in the order described in `Application.h`.
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    /// Runs frames in real time until `Application::Quit` is called or the window is closed.
    void Run();
    /// Runs one frame as if `seconds` had passed since the last one, without waiting.
    void Frame(double seconds);

private:
    void PollEvents();
    /// Returns false if there was nothing new to show.
    bool ShowFrame();

    std::unique_ptr<Window> window;
};

}  // namespace Engine
