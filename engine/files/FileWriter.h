#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <string>

namespace Engine {

/// Writes whole files on a thread of its own, one after another, so that no frame waits for the disk.
namespace FileWriter {

/// What goes wrong is logged; the old content stands then.
void Write(std::filesystem::path path, std::string bytes, Disk& disk = Disk::Real());
/// Returns when everything has been written.
void Finish();
/// Returns when nothing is left to be written to this file, whatever the others do. Whoever reads it calls this first.
void Finish(const std::filesystem::path& path);

}  // namespace FileWriter

}  // namespace Engine
