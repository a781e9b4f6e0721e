#include "engine/drawing/Drawing.h"
#include "engine/frame/Application.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "engine/values/Random.h"
#include "framework/wallet/WalletManager.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/Start.h"
#include "tools/Player.h"

#include <cstdlib>
#include <exception>
#include <filesystem>
#include <iostream>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <string>
#include <utility>

using namespace Engine;

namespace {

constexpr auto Help =
    "rehearse \"STEP; STEP; ...\"\n"
    "Plays the whole game without a display, always with the same chance and a player who has just done the first "
    "steps. Steps:\n"
    "  wait SECONDS\n"
    "  press X Y, move X Y, release X Y    the pointer, in canvas units from the middle\n"
    "  picture FILE.png [WIDTH HEIGHT]\n"
    "  give ID NUMBER                      to the player's purse: Currency/Soft, or fragments of a card\n"
    "  escape                              the back key\n"
    "  restart                             quit, and start again\n"
    "  newcomer                            start again with a player who has never been here\n"
    "  chance NUMBER                       other stacks, other boards; before anything else\n";

constexpr double FrameTime = 1 / 60.0;

/// What is read and decoded beside the frames is there by the next one, however fast they follow: so every run is
/// alike.
void RunFrame(Program& program) {
    program.Frame(FrameTime);
    while (MainThread::EndBackgroundWork()) continue;
}

glm::vec2 ReadPlace(std::istream& words) {
    glm::vec2 place(0);
    words >> place.x >> place.y;
    return Screen::FromCanvas(place);
}

class Rehearsal {
public:
    explicit Rehearsal(std::filesystem::path folder) : folder(std::move(folder)) {
        SkipTutorials(this->folder);
        Restart();
    }

    void Do(const std::string& step);

private:
    void Restart() {
        program.reset();
        program.emplace(ProgramOptions{.drawsFrames = false});
        Application::SetDataFolder(folder);
        Random::Shared().Seed(1);
        Tessaril::Start();
    }

    std::filesystem::path folder;
    std::optional<Program> program;
};

void Rehearsal::Do(const std::string& step) {
    std::istringstream words(step);
    std::string what;
    if (!(words >> what)) return;
    if (what == "wait") {
        double seconds = 0;
        words >> seconds;
        for (; seconds > 0; seconds -= FrameTime) RunFrame(*program);
    } else if (what == "press" || what == "move" || what == "release") {
        const auto place = ReadPlace(words);
        if (what == "press") Input::Post(PointerPressed{place});
        if (what == "move") Input::Post(PointerMoved{place});
        if (what == "release") Input::Post(PointerReleased{place});
        RunFrame(*program);
    } else if (what == "escape") {
        Input::Post(KeyPressed{KeyCode::Escape});
        Input::Post(KeyReleased{KeyCode::Escape});
        RunFrame(*program);
    } else if (what == "restart") {
        Restart();
    } else if (what == "newcomer") {
        program.reset();
        std::filesystem::remove_all(folder);
        Restart();
    } else if (what == "picture") {
        std::string file;
        words >> file;
        glm::ivec2 size(0);
        if (!(words >> size.x >> size.y)) size = Screen::Reference;
        Drawing::TakePicture(size).SavePng(file);
    } else if (what == "give") {
        std::string id;
        int number = 0;
        words >> id >> number;
        if (!TryAddCount(*Orvex::Wallet::WalletManager::Singleton(), id, number)) {
            throw std::invalid_argument("The player can't have any \"" + id + "\"");
        }
    } else if (what == "chance") {
        int seed = 0;
        words >> seed;
        Random::Shared().Seed(static_cast<std::uint64_t>(seed));
    } else {
        throw std::invalid_argument("There is no step \"" + what + "\"");
    }
}

void Play(const std::string& steps, const std::filesystem::path& folder) {
    Rehearsal rehearsal(folder);
    std::istringstream lines(steps);
    for (std::string step; std::getline(lines, step, ';');) rehearsal.Do(step);
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << Help;
        return 2;
    }
    auto folder = (std::filesystem::temp_directory_path() / "tessaril-XXXXXX").string();
    if (!mkdtemp(folder.data())) {
        std::cerr << "There is no place for the player's data: " << folder << "\n";
        return 1;
    }
    int result = 0;
    try {
        Play(arguments[1], folder);
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << "\n";
        result = 1;
    }
    std::filesystem::remove_all(folder);
    return result;
}
