#pragma once

#include "engine/assets/Assets.h"
#include "engine/files/WholeFile.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <system_error>

/// Writes saved records of a player who has accepted the terms and completed all tutorials, so that tests and tools can
/// use the lobby at once.
inline void SkipTutorials(const std::filesystem::path& dataFolder) {
    std::string ids;
    const auto tutorials = Engine::Assets::ContentFolder() / "Assets/Bundles/Data/Default/Tutorials";
    for (const auto& file : std::filesystem::directory_iterator(tutorials)) {
        ids += (ids.empty() ? "\"" : ", \"") + file.path().stem().string() + "\"";
    }
    std::filesystem::create_directories(dataFolder / "PersistentData");
    Engine::WriteWholeFile(
        dataFolder / "PersistentData/Orvex.Tutorial.json", R"({"CompletedTutorials": [)" + ids + "]}");
    Engine::WriteWholeFile(dataFolder / "PersistentData/Orvex.NativeGdpr.json", R"({"IsAgreementAccepted": true})");
}

/// Marks a tutorial as not completed. Call it before the program starts.
inline void ResetTutorial(const std::filesystem::path& dataFolder, const std::string& id) {
    const auto file = dataFolder / "PersistentData/Orvex.Tutorial.json";
    auto ids = Engine::ReadWholeFile(file).value_or("");
    const auto position = ids.find("\"" + id + "\"");
    if (position == ids.npos) throw std::invalid_argument("The player has not learnt \"" + id + "\"");
    Engine::WriteWholeFile(file, ids.replace(position + 1, id.size(), "none"));
}

/// A temporary data folder with such a player, deleted along with this object. Create it before the `Program`, which
/// still saves when it ends.
class TemporaryPlayer {
public:
    TemporaryPlayer() : folder(MakeFolder()) { SkipTutorials(folder); }
    TemporaryPlayer(const TemporaryPlayer&) = delete;
    TemporaryPlayer& operator=(const TemporaryPlayer&) = delete;
    ~TemporaryPlayer() {
        std::error_code failure;
        std::filesystem::remove_all(folder, failure);
    }

    const std::filesystem::path folder;

private:
    static std::filesystem::path MakeFolder() {
        auto name = (std::filesystem::temp_directory_path() / "tessaril-XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::runtime_error("There is no place for the player's data: " + name);
        return name;
    }
};
