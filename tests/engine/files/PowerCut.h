#pragma once

#include "engine/files/FileWriter.h"

#include <filesystem>

namespace Engine {

/// Ends a program as a power cut would: nothing that it writes while ending reaches the folder.
void CutPower(const std::filesystem::path& folder, auto endProgram) {
    FileWriter::Flush();
    auto backup = folder;
    backup += ".kept";
    std::filesystem::copy(folder, backup, std::filesystem::copy_options::recursive);
    endProgram();
    std::filesystem::remove_all(folder);
    std::filesystem::rename(backup, folder);
}

}  // namespace Engine
