#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/frame/Application.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "engine/values/Random.h"
#include "framework/identity/IdentityManager.h"
#include "framework/time/Horlan.h"
#include "framework/wallet/WalletManager.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/app/Start.h"
#include "game/battle/GameController.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/GridController.h"
#include "game/combat/bots/BotAIData.h"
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
    "rehearse                              takes steps from its input, and says when a line is done\n"
    "Plays the whole game without a display, always with the same chance and a player who has just done the first "
    "steps. Steps:\n"
    "  wait SECONDS\n"
    "  later HOURS                         as if the player came back then: chests, quests, portals\n"
    "  press X Y, move X Y, release X Y    the pointer, in canvas units from the middle\n"
    "  tap X Y, drag X Y X Y               the same in one step\n"
    "  type WORDS\n"
    "  duel                                plays on until somebody has won\n"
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

    /// Steps with ";" between them.
    void Do(const std::string& steps);

private:
    void DoStep(const std::string& step);
    void PlayDuel();
    void Drag(glm::vec2 from, glm::vec2 to);
    template <class Event>
    void Send(Event event) {
        Input::Post(std::move(event));
        RunFrame(*program);
    }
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

void Rehearsal::Do(const std::string& steps) {
    std::istringstream lines(steps);
    for (std::string step; std::getline(lines, step, ';');) DoStep(step);
}

void Rehearsal::DoStep(const std::string& step) {
    std::istringstream words(step);
    std::string what;
    if (!(words >> what)) return;
    if (what == "wait") {
        double seconds = 0;
        words >> seconds;
        for (; seconds > 0; seconds -= FrameTime) RunFrame(*program);
    } else if (what == "later") {
        double hours = 0;
        words >> hours;
        const auto clock = Orvex::HorlanLoop::Horlan::Singleton();
        clock->SetTimeOffset(clock->TimeOffset() + TimeSpan::FromHours(hours));
    } else if (what == "press") {
        Send(PointerPressed{ReadPlace(words)});
    } else if (what == "move") {
        Send(PointerMoved{ReadPlace(words)});
    } else if (what == "release") {
        Send(PointerReleased{ReadPlace(words)});
    } else if (what == "tap") {
        const auto place = ReadPlace(words);
        Send(PointerPressed{place});
        Send(PointerReleased{place});
    } else if (what == "drag") {
        const auto from = ReadPlace(words);
        Drag(from, ReadPlace(words));
    } else if (what == "duel") {
        PlayDuel();
    } else if (what == "type") {
        std::string text;
        std::getline(words >> std::ws, text);
        Send(TextTyped{text});
    } else if (what == "escape") {
        Send(KeyPressed{KeyCode::Escape});
        Send(KeyReleased{KeyCode::Escape});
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

void Rehearsal::Drag(glm::vec2 from, glm::vec2 to) {
    Send(PointerPressed{from});
    for (const float share : {0.2f, 0.4f, 0.6f, 0.8f, 1.0f}) Send(PointerMoved{glm::mix(from, to, share)});
    Send(PointerReleased{to});
}

/// By pointer, but with a clever rival's eyes.
void Rehearsal::PlayDuel() {
    using namespace Contexts::Game::Controllers;
    constexpr int FramesToThink = 40;
    const auto game = Controllers::ControllersLocator::Singleton()->TryGet<GameController>();
    if (!game) throw std::invalid_argument("There is no duel to play");
    const auto eyes = Make<Configs::SmartBotAIData>()->Create();
    const auto onScreen = [](const GameObject& object) {
        return Camera::Main()->WorldToScreenPoint(object.GetTransform().Position());
    };
    while (game && game->Winner() == PlayerType::None) {
        const bool isOn =
            game->CurrentTurn() == PlayerType::LocalPlayer && game->Turns()->CurrentState()->Id() == "TurnProccessing";
        if (const auto push = isOn ? eyes->TryGetNextPush(1) : std::nullopt) {
            const auto slot = Orvex::IdentityManagement::IdentityManager::Singleton()->GetIdentity(
                "GameHUD", "StackSlot", push->SlotIndex);
            const auto cell = Controllers::Get<GridController>()->GetCell(push->Cell);
            Drag(onScreen(slot->GetGameObject()) + glm::vec2(0, 40) * Screen::Scale(), onScreen(cell->GetGameObject()));
        }
        for (int i = 0; i < FramesToThink; ++i) RunFrame(*program);
    }
}

/// Every line is answered, so that another program can play as well.
void PlayFromInput(Rehearsal& rehearsal) {
    for (std::string line; std::getline(std::cin, line);) {
        try {
            rehearsal.Do(line);
        } catch (const std::exception& failure) {
            std::cerr << failure.what() << "\n";
        }
        std::cout << "done" << std::endl;
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count > 2) {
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
        Rehearsal rehearsal(folder);
        if (count == 2)
            rehearsal.Do(arguments[1]);
        else
            PlayFromInput(rehearsal);
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << "\n";
        result = 1;
    }
    std::filesystem::remove_all(folder);
    return result;
}
