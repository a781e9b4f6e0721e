/*
 * Reads and writes clipboard text through SDL once its video part is running, and otherwise
 * through a string in this process.
 */
#include "engine/input/Clipboard.h"

#include <SDL.h>

namespace Engine::Clipboard {
namespace {

std::string privateText;

bool HasDesktop() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

}  // namespace

std::string Get() {
    if (!HasDesktop()) return privateText;
    char* text = SDL_GetClipboardText();
    // A string can't be built from null.
    std::string result = text ? text : "";
    SDL_free(text);
    return result;
}

void Set(const std::string& text) {
    privateText = text;
    if (HasDesktop()) SDL_SetClipboardText(text.c_str());
}

}  // namespace Engine::Clipboard
