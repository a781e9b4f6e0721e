/*
 * Appends each line to a file and to a bounded list in memory.
 */
#include "services/sdk/Journal.h"

#include "engine/frame/Application.h"

#include <filesystem>
#include <utility>

namespace Sdk {

Journal::Journal() {
    const auto folder = Engine::Application::DataFolder();
    std::error_code failure;  // ignored: the game goes on without a journal
    std::filesystem::create_directories(folder, failure);
    // Opened without append mode, so the lines of the previous run are discarded.
    file.open(folder / "Analytics.jsonl");
}

void Journal::Add(std::string line) {
    constexpr std::size_t MaxLines = 1000;
    // Flushed per line, so a crash loses none written before.
    file << line << '\n' << std::flush;
    lines.push_back(std::move(line));
    // The 1001st line pushes out the first.
    if (lines.size() > MaxLines) lines.pop_front();
}

}  // namespace Sdk
