#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <optional>
#include <string>

namespace Engine {

/// Writes whole files on a thread of its own, so that no frame waits for the disk.
///
/// What can't be written stays here: the next order, the end and the next seconds try it again, and the log tells once.
namespace FileWriter {

void Write(std::filesystem::path path, std::string bytes, Disk& disk = Disk::Real());

/// What is ordered while it lives reaches the disk as one: whenever the program is cut off, the next one finds all of
/// it in a folder, or nothing. Don't wait for the writer meanwhile.
class AsOne {
public:
    AsOne();
    ~AsOne();
    AsOne(const AsOne&) = delete;
    AsOne& operator=(const AsOne&) = delete;
};

/// Ends what a cut has left half done in a folder. Call it before anybody reads there.
void Resume(const std::filesystem::path& folder, Disk& disk = Disk::Real());

/// What the file holds, or is about to hold.
std::optional<std::string> Read(const std::filesystem::path& path);
/// Whether something is ordered that the file doesn't hold yet.
bool IsPending(const std::filesystem::path& path);
/// Takes back what was ordered for a file.
void Forget(const std::filesystem::path& path);

/// Returns when everything has been written, or has failed once more.
void Finish();
/// The same, and tells whether this file holds what was ordered last.
bool Finish(const std::filesystem::path& path);
/// The same, and what has failed is given up.
void End();

}  // namespace FileWriter

}  // namespace Engine
