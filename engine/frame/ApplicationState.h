#pragma once

#include "engine/objects/Signal.h"

#include <filesystem>
#include <functional>
#include <mutex>
#include <vector>

namespace Engine {

/// What stands behind `Application`; only `Program` looks in here.
struct ApplicationState {
    /// Anew for every run of the program.
    static ApplicationState& Current();
    static void Reset();

    std::filesystem::path dataFolder;
    Signal<bool> focusChanged;
    Signal<> quitting;
    Signal<> lastSave;
    std::mutex resetsMutex;
    std::vector<std::function<void()>> resets;
    int targetFrameRate = 60;
    bool verticalSync = true;
    bool focused = true;
    bool quitAsked = false;
    bool isQuitting = false;
};

/// Tells everybody who listens that the window is in use now, or no longer.
void ChangeFocus(bool focused);

}  // namespace Engine
