#pragma once

#include "engine/assets/Assets.h"
#include "engine/files/WholeFile.h"

#include <filesystem>
#include <string>

/// For those who try things out in the lobby: the player of this data folder has been through all tutorials.
inline void SkipTutorials(const std::filesystem::path& dataFolder) {
    std::string ids;
    const auto tutorials = Engine::Assets::ContentFolder() / "Assets/Bundles/Data/Default/Tutorials";
    for (const auto& file : std::filesystem::directory_iterator(tutorials)) {
        ids += (ids.empty() ? "\"" : ", \"") + file.path().stem().string() + "\"";
    }
    std::filesystem::create_directories(dataFolder / "PersistentData");
    Engine::WriteWholeFile(
        dataFolder / "PersistentData/Orvex.Tutorial.json", R"({"CompletedTutorials": [)" + ids + "]}");
}
