#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <string>

namespace Engine {

/// Writes whole files on a thread of its own, one after another, so that no frame waits for the disk.
namespace FileWriter {

/// What goes wrong is logged; the old content stands then.
void Write(std::filesystem::path path, std::string bytes, Disk& disk = Disk::Real());
/// Returns when everything has been written. Whoever reads such a file calls it first.
void Finish();

}  // namespace FileWriter

}  // namespace Engine
