#pragma once

#include "engine/frame/Window.h"

#include <memory>
#include <string>

#include <glm/vec2.hpp>

namespace Engine {

struct ProgramOptions {
    std::string title = "Tessaril";
    /// A drawing among the contents, such as "Assets/Bundles/Icons/coin.svg"; empty for the system's own.
    std::string icon;
    glm::ivec2 size{540, 1110};
    /// Without a window nothing is drawn; everything else is the same.
    bool window = true;
    /// The window takes its height from the screen and comes again where the player has left it.
    bool playerArrangesWindow = false;
    /// Otherwise only `Drawing::TakePicture` draws, which is many times faster where nobody looks on.
    bool drawsFrames = true;
};

/// One run of the program, from its start to its quitting. The game, tests and simulations all run through it.
class Program {
public:
    explicit Program(const ProgramOptions& options = {});
    /// Quits in the order that `Application` names.
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    /// Runs frame after frame at the machine's pace until `Application::Quit` or the window's closing.
    void Run();
    /// Runs one frame that comes so many seconds after the last one. Nothing sleeps.
    void Frame(double seconds);

private:
    void TakeEvents();
    /// False when there was nothing new to show.
    bool ShowFrame();

    std::unique_ptr<Window> window;
};

}  // namespace Engine
