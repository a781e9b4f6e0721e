#include "engine/words/Links.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/net/Http.h"
#include "engine/values/Characters.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <sstream>
#include <string_view>
#include <system_error>
#include <utility>

#include <SDL_error.h>
#include <SDL_misc.h>
#include <unistd.h>

namespace Engine::Links {
namespace {

std::function<void(const std::string&)> testOpener;

/// Whether the address is safe to open. It may come from a server, and the system would also start programs and open
/// files.
bool IsSafeToOpen(std::string_view address) {
    const auto beginsWith = [&](std::string_view scheme) {
        return address.size() > scheme.size() && EqualsIgnoreCase(address.substr(0, scheme.size()), scheme);
    };
    return beginsWith("https://") || beginsWith("http://") || beginsWith("mailto:") || beginsWith("market://");
}

/// Whether there is an `xdg-open`. The library opens the browser with it, and reports no error if it is missing.
bool HasXdgOpen() {
    const char* path = std::getenv("PATH");
    std::istringstream folders(path ? path : "");
    for (std::string folder; std::getline(folders, folder, ':');) {
        if (access((folder + "/xdg-open").c_str(), X_OK) == 0) return true;
    }
    return false;
}

void OpenInBrowser(const std::string& address) {
    if (testOpener) {
        testOpener(address);
    } else if (!HasXdgOpen()) {
        Log::Error("There is no xdg-open, which shows pages: " + address);
    } else if (SDL_OpenURL(address.c_str()) != 0) {  // passes it on unchanged, without a shell
        Log::Error("The browser can't be opened: " + std::string(SDL_GetError()));
    }
}

}  // namespace

void Open(const std::string& address) {
    if (!IsSafeToOpen(address)) return Log::Error("This is no address for a browser: " + address);
    OpenInBrowser(address);
}

void OpenPage(const std::string& page) {
    if (IsSafeToOpen(page)) return OpenInBrowser(page);
    namespace fs = std::filesystem;
    std::error_code failure;
    const auto folder = fs::canonical(Assets::ContentFolder() / "Resources", failure);
    const auto file = fs::canonical(folder / page, failure);  // resolves links and ".." that lead out of the folder
    const bool isInside = !folder.empty() && std::ranges::mismatch(folder, file).in1 == folder.end();
    if (failure || !isInside || file.extension() != ".html") return Log::Error("There is no page " + page);
    OpenInBrowser("file://" + Http::PercentEncode(file.string(), "/"));
}

void SetOpener(std::function<void(const std::string&)> opener) {
    testOpener = std::move(opener);
    Application::AtExit([] { testOpener = nullptr; });
}

}  // namespace Engine::Links
