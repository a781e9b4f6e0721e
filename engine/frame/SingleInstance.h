#pragma once

#include <filesystem>

namespace Engine {

/// Allows only one running copy of the program for each data folder: two would overwrite each other's records.
class SingleInstance {
public:
    /// Locks the folder, or brings the copy that has locked it to the front.
    explicit SingleInstance(const std::filesystem::path& folder);
    ~SingleInstance();
    SingleInstance(const SingleInstance&) = delete;
    SingleInstance& operator=(const SingleInstance&) = delete;

    bool IsFirst() const { return isFirst; }
    /// Returns whether this copy was called to the front since the last check, usually by the start of another copy.
    static bool TakeActivationRequest();
    /// Brings this copy's window to the front, as if another copy had been started.
    static void RequestActivation();

private:
    int lockFile = -1;
    bool isFirst = true;
};

}  // namespace Engine
