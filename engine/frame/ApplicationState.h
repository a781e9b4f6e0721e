#pragma once

#include "engine/objects/Signal.h"

#include <filesystem>
#include <functional>
#include <mutex>
#include <vector>

namespace Engine {

/// The data behind `Application`; apart from it, only `Program` accesses this directly.
struct ApplicationState {
    /// Recreated for each run of the program.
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
    bool quitRequested = false;
    bool isQuitting = false;
};

/// Notifies subscribers and components that the window gained or lost the focus. Losing it releases pointer and keys.
void ChangeFocus(bool focused);

}  // namespace Engine
