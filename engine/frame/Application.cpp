#include "engine/frame/Application.h"

#include "engine/frame/ApplicationState.h"
#include "engine/input/Input.h"
#include "engine/scene/Component.h"

#include <cstdlib>
#include <memory>
#include <utility>

namespace Engine {
namespace {

std::unique_ptr<ApplicationState>& Instance() {
    static auto& instance = *new auto(std::make_unique<ApplicationState>());
    return instance;
}

ApplicationState& State() { return *Instance(); }

std::filesystem::path DefaultDataFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && std::filesystem::path(data).is_absolute()) {
        return std::filesystem::path(data) / "tessaril";
    }
    if (const char* home = std::getenv("HOME"); home && *home) {
        return std::filesystem::path(home) / ".local/share/tessaril";
    }
    return std::filesystem::temp_directory_path() / "tessaril";
}

}  // namespace

ApplicationState& ApplicationState::Current() { return State(); }
void ApplicationState::Reset() { Instance() = std::make_unique<ApplicationState>(); }

void ChangeFocus(bool focused) {
    if (std::exchange(State().focused, focused) == focused) return;
    if (!focused) Input::ReleaseAll();
    State().focusChanged.CallAll(focused);
    NotifyComponentsOfFocus(focused);
}

namespace Application {

std::string_view Version() { return TESSARIL_VERSION; }
std::string_view Identifier() { return "com.tessaril.game"; }

std::filesystem::path DataFolder() {
    auto& folder = State().dataFolder;
    if (folder.empty()) folder = DefaultDataFolder();
    return folder;
}
void SetDataFolder(std::filesystem::path folder) { State().dataFolder = std::move(folder); }

Signal<bool>& FocusChanged() { return State().focusChanged; }

int TargetFrameRate() { return State().targetFrameRate; }
void SetTargetFrameRate(int rate) { State().targetFrameRate = rate; }
bool HasVerticalSync() { return State().verticalSync; }
void SetVerticalSync(bool on) { State().verticalSync = on; }

void Quit() { State().quitRequested = true; }
bool IsQuitting() { return State().isQuitting; }
Signal<>& Quitting() { return State().quitting; }
Signal<>& LastSave() { return State().lastSave; }

void AtExit(std::function<void()> reset) {
    const std::lock_guard lock(State().resetsMutex);
    State().resets.push_back(std::move(reset));
}

}  // namespace Application
}  // namespace Engine
