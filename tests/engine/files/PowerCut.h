#pragma once

#include "engine/files/FileWriter.h"

#include <filesystem>

namespace Engine {

/// Ends a program as a power cut would: nothing that it writes while ending reaches the folder.
void CutPower(const std::filesystem::path& folder, auto endProgram) {
    FileWriter::Finish();
    auto asItWas = folder;
    asItWas += ".kept";
    std::filesystem::copy(folder, asItWas, std::filesystem::copy_options::recursive);
    endProgram();
    std::filesystem::remove_all(folder);
    std::filesystem::rename(asItWas, folder);
}

}  // namespace Engine
