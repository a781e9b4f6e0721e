#include "engine/frame/Log.h"
#include "engine/frame/Program.h"
#include "game/app/Start.h"

#include <cstdio>
#include <exception>
#include <string_view>

int main(int count, char** arguments) {
    const bool headless = count > 1 && std::string_view(arguments[1]) == "--headless";
    if (!headless && !Engine::Window::HasDisplay()) {
        std::fputs("Tessaril needs a display to be played; there is none here.\n", stderr);
        return 1;
    }
    try {
        Engine::Program program({.window = !headless});
        Tessaril::Start();
        program.Run();
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "Tessaril could not start: %s\n", failure.what());
        return 1;
    }
}
