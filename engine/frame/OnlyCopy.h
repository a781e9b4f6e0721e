#pragma once

#include <filesystem>

namespace Engine {

/// Allows only one running copy of the program for each data folder: two would overwrite each other's records.
class OnlyCopy {
public:
    /// Locks the folder, or brings the copy that has locked it to the front.
    explicit OnlyCopy(const std::filesystem::path& folder);
    ~OnlyCopy();
    OnlyCopy(const OnlyCopy&) = delete;
    OnlyCopy& operator=(const OnlyCopy&) = delete;

    bool IsFirst() const { return isFirst; }
    /// Returns whether this copy was called to the front since the last check, usually by the start of another copy.
    static bool TakeCall();
    /// Brings this copy's window to the front, as if another copy had been started.
    static void Call();

private:
    int file = -1;
    bool isFirst = true;
};

}  // namespace Engine
