#pragma once

#include <filesystem>

namespace Engine {

/// One running copy of the program for each data folder: two would write over each other's records.
class OnlyCopy {
public:
    /// Takes the folder, or calls the copy that has it to the front.
    explicit OnlyCopy(const std::filesystem::path& folder);
    ~OnlyCopy();
    OnlyCopy(const OnlyCopy&) = delete;
    OnlyCopy& operator=(const OnlyCopy&) = delete;

    bool IsFirst() const { return isFirst; }
    /// Whether another copy was started since the last call, which means that somebody looks for this one.
    static bool TakeCall();
    /// The same call from within: this copy's window comes to the front.
    static void Call();

private:
    int file = -1;
    bool isFirst = true;
};

}  // namespace Engine
