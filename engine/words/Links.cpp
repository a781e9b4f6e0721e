#include "engine/words/Links.h"

#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/values/Characters.h"

#include <string_view>
#include <utility>

#include <SDL_error.h>
#include <SDL_misc.h>

namespace Engine::Links {
namespace {

std::function<void(const std::string&)> testOpener;

/// Addresses may come from a server; the system would also start programs and open files for them.
bool IsHarmless(std::string_view address) {
    const auto beginsWith = [&](std::string_view kind) {
        return address.size() > kind.size() && SameLetters(address.substr(0, kind.size()), kind);
    };
    return beginsWith("https://") || beginsWith("http://") || beginsWith("mailto:") || beginsWith("market://");
}

}  // namespace

void Open(const std::string& address) {
    if (!IsHarmless(address)) {
        Log::Error("This is no address for a browser: " + address);
    } else if (testOpener) {
        testOpener(address);
    } else if (SDL_OpenURL(address.c_str()) != 0) {  // hands it over as it stands; no shell reads it
        Log::Error("The browser can't be opened: " + std::string(SDL_GetError()));
    }
}

void SetOpener(std::function<void(const std::string&)> opener) {
    testOpener = std::move(opener);
    Application::AtEnd([] { testOpener = nullptr; });
}

}  // namespace Engine::Links
