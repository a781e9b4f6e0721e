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

}  // namespace Engine
