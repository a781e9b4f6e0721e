#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Returns all bytes of a file, or nullopt if it doesn't exist. Throws if it exists but can't be read.
std::optional<std::string> ReadWholeFile(const std::filesystem::path& path);

/// Replaces a file atomically and creates missing folders. Even after a power cut, the file has either its old or its
/// new content. On failure, throws and leaves the old content.
void WriteWholeFile(const std::filesystem::path& path, std::string_view bytes, Disk& disk = Disk::Real());
/// The extension of a file that is still being written. After a crash, such files can be deleted.
inline constexpr std::string_view TemporaryExtension = ".new";

/// Renames an unusable file to "<name>.damaged", so that a new one can take its place, and returns the new name. Up to
/// nine are kept; then the latest is overwritten, as the first ones are usually worth the most.
std::filesystem::path QuarantineFile(const std::filesystem::path& path);

}  // namespace Engine
