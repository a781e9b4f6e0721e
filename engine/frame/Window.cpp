#include "engine/frame/Window.h"

#include "engine/frame/Application.h"
#include "engine/frame/ApplicationState.h"
#include "engine/frame/WindowInput.h"

#include <cstdlib>
#include <stdexcept>

#include <SDL.h>

namespace Engine {
namespace {

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

void ChooseDriver() {
    if (std::getenv("SDL_VIDEODRIVER") || Window::HasDisplay()) return;
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
}

}  // namespace

struct Window::Inside {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool verticalSync = false;
    bool waitsForScreen = false;
};

bool Window::HasDisplay() {
    const auto isSet = [](const char* name) {
        const char* value = std::getenv(name);
        return value && *value;
    };
    return isSet("DISPLAY") || isSet("WAYLAND_DISPLAY");
}

Window::Window(const std::string& title, glm::ivec2 size) : inside(std::make_unique<Inside>()) {
    ChooseDriver();
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("No window can be opened");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    inside->window = SDL_CreateWindow(
        title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
        SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN);
    if (inside->window) inside->context = SDL_GL_CreateContext(inside->window);
    if (!inside->context) {
        const std::string why = SDL_GetError();
        if (inside->window) SDL_DestroyWindow(inside->window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("This machine offers no OpenGL 3.3: " + why);
    }
    SetVerticalSync(Application::HasVerticalSync());
}

Window::~Window() {
    SDL_GL_DeleteContext(inside->context);
    SDL_DestroyWindow(inside->window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::IsVisible() const {
    const auto flags = SDL_GetWindowFlags(inside->window);
    return (flags & SDL_WINDOW_SHOWN) && !(flags & SDL_WINDOW_MINIMIZED);
}

glm::ivec2 Window::PixelSize() const {
    glm::ivec2 size(0);
    if (!(SDL_GetWindowFlags(inside->window) & SDL_WINDOW_MINIMIZED)) {
        SDL_GL_GetDrawableSize(inside->window, &size.x, &size.y);
    }
    return size;
}

void Window::TakeEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) {
            Application::Quit();
        } else if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
            ChangeFocus(true);
        } else if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
            ChangeFocus(false);
        } else {
            PostInput(event);
        }
    }
}

void Window::Present() {
    if (inside->verticalSync != Application::HasVerticalSync()) SetVerticalSync(Application::HasVerticalSync());
    SDL_ShowWindow(inside->window);  // the first time only: an empty window would be black until the game has loaded
    SDL_GL_SwapWindow(inside->window);
}

void Window::SetVerticalSync(bool on) {
    inside->verticalSync = on;
    inside->waitsForScreen = SDL_GL_SetSwapInterval(on ? 1 : 0) == 0 && on && HasDisplay();
}

bool Window::SetsPace() const { return inside->waitsForScreen && IsVisible(); }

}  // namespace Engine
