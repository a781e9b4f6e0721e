#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// All bytes of a file, or nothing when there is no such file. Throws when it is there but can't be read.
std::optional<std::string> ReadWholeFile(const std::filesystem::path& path);

/// Replaces a file as a whole, making missing folders. Whatever happens meanwhile, the old or the new content is found
/// there afterwards, never a part of it. Throws when it can't be done; the old content stands then.
void WriteWholeFile(const std::filesystem::path& path, std::string_view bytes, Disk& disk = Disk::Real());
/// What a file is called while it is being written. One that is left over by a cut is of no use.
inline constexpr std::string_view UnfinishedEnding = ".new";

/// Renames what can't be used to "….damaged", so that a new file may take its place, and returns that name. The first
/// ones that were kept so stay: what came later is rarely worth more.
std::filesystem::path KeepAside(const std::filesystem::path& path);

}  // namespace Engine
