#include "engine/input/Clipboard.h"

#include <SDL.h>

namespace Engine::Clipboard {
namespace {

std::string own;

bool HasDesktop() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

}  // namespace

std::string Get() {
    if (!HasDesktop()) return own;
    char* text = SDL_GetClipboardText();
    std::string result = text ? text : "";
    SDL_free(text);
    return result;
}

void Set(const std::string& text) {
    own = text;
    if (HasDesktop()) SDL_SetClipboardText(text.c_str());
}

}  // namespace Engine::Clipboard
