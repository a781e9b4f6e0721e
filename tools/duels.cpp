#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "engine/frame/Time.h"
#include "engine/scene/Scene.h"
#include "engine/values/Random.h"
#include "framework/assets/DataLoader.h"
#include "framework/events/EventRouter.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/app/Start.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/simulation/SimulationConfig.h"
#include "game/battle/simulation/SimulationReportController.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/meta/ArenasController.h"
#include "game/meta/ArenasDataProvider.h"
#include "game/meta/EquipmentDataProvider.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/shared/RandUtils.h"
#include "tools/Player.h"

#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <map>
#include <numeric>
#include <string>
#include <string_view>
#include <vector>

#include <unistd.h>

using Configs::SimulatePlayerData;
using Configs::SimulationConfig;
using Configs::SimulationReportInfo;

namespace {

constexpr auto Help =
    "duels COUNT [--arena NUMBER] [--cards] [--seed NUMBER]\n"
    "Has the arena's bots fight one another, as fast as the machine can, and prints what their duels were like.\n"
    "  --cards    any cards at the arena's grades in place of the bots' own decks: shows what each card is worth\n";

struct Options {
    int count = 0;
    std::size_t arena = 0;
    bool cards = false;
    unsigned seed = 1;
};

struct Wins {
    int won = 0, fought = 0;

    void Add(bool isWon) {
        won += isWon;
        ++fought;
    }
    double Percent() const { return fought ? 100.0 * won / fought : 0; }
};
using Table = std::map<std::string, Wins>;

struct OwnFolder {
    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("tessaril-duels-" + std::to_string(getpid()));

    ~OwnFolder() {
        std::error_code failure;
        std::filesystem::remove_all(path, failure);
    }
};

/// Plays duel after duel in one program with a player's folder of its own.
class Duels {
public:
    explicit Duels(const Options& options) : options(options), program({.window = false}) {
        Engine::Application::SetDataFolder(folder.path);
        Engine::Log::AddListener([this](const Engine::LogEntry& entry) {
            if (entry.kind == Engine::LogKind::Message) return;
            if (complaints++ < 10) std::fprintf(stderr, "%s\n", entry.text.c_str());
        });
        Engine::Log::SetTerminal(false);
        SkipTutorials(folder.path);
        Tessaril::Start();
        RunUntil([] { return Orvex::Kernel::KernelApplication::IsInitialized(); });
        Engine::Random::Shared().Seed(options.seed);
        config = Engine::Assets::Load<SimulationConfig>("Data/Default/SimulationConfig");
        const auto& arenas = DataProviders::Get<DataProviders::ArenasDataProvider>()->GetLibrary()->Arenas();
        config->arenaData = arenas.at(options.arena);
    }

    void Play() {
        ForgetRewards();
        const std::string names[] = {Prepare(config->player1Data), Prepare(config->player2Data)};
        bool hasEnded = false;
        SimulationReportInfo report;
        const auto ended =
            Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Contexts::Game::GameEvents::GameEndedEvent>([&] {
                using Contexts::Game::Controllers::SimulationReportController;
                report = ::Controllers::Get<SimulationReportController>()->Report;
                hasEnded = true;
            });
        const auto begin = Engine::Time::Now();
        Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Simulation").Forget();
        RunUntil([&] { return hasEnded; });
        minutes += Engine::Time::Seconds(Engine::Time::Now() - begin) / 60;
        Count(report, names);
        RunUntil([] {
            const auto context = Orvex::Kernel::KernelApplication::CurrentContext();
            return context && context->GetGameObject().GetScene()->Name() == "Lobby";
        });
    }

    void Print() const {
        const double duels = options.count;
        std::printf("\n%d duels in arena %zu\n", options.count, options.arena);
        std::printf("who starts wins            %5.1f %%\n", first.Percent());
        std::printf("rounds                     %5.1f\n", moves / duels / 2);
        std::printf("minutes, as bots play      %5.1f\n", minutes / duels);
        std::printf("damage from merges         %5.1f %%\n", 100 * mergeDamage / std::max(1.0, damage));
        std::printf("healing in a duel          %5.0f\n", healing / duels);
        std::printf("errors and warnings        %5d\n", complaints);
        Print("deck", decks);
        Print("card", cards);
    }
    int Complaints() const { return complaints; }

private:
    static constexpr double Step = 1 / 30.0;

    void RunUntil(auto isOver) {
        constexpr int Longest = 200000;
        for (int frame = 0; !isOver(); ++frame) {
            if (frame == Longest) throw std::runtime_error("A duel didn't come to its end");
            program.Frame(Step);
            Engine::MainThread::EndBackgroundWork();
        }
    }

    /// Each duel is its player's first one in the arena.
    void ForgetRewards() const {
        using namespace Contexts::Kernel::Controllers;
        ::Controllers::Get<ArenasController>()->SetCups(config->arenaData->RequiredCups());
        const auto chests = ::Controllers::Get<ChestsController>();
        if (chests->ChestToAnimateIndex() >= 0) chests->ChestIsAnimated(chests->ChestToAnimateIndex());
        for (int i = chests->GetChestsCount() - 1; i >= 0; --i) chests->RemoveChest(i);
        chests->UnregisterFlyingChest();
    }

    /// Returns the deck's name.
    std::string Prepare(SimulatePlayerData& player) const {
        std::vector<Engine::Ref<const Configs::BotConfig>> bots;
        for (const auto& [bot, cups] : config->arenaData->BotVariants()) bots.push_back(bot);
        const auto bot = RandUtils::GetRandomItem(bots);
        player.heroLevel = bot->HeroLevel();
        player.mightBounus = 0;
        player.ai = bot->AI();
        player.abilities = bot->Abilities();
        player.equipment = bot->Equipment();
        if (!options.cards) return bot->Name();

        const int spellGrade = player.abilities.begin()->second;
        const int itemGrade = player.equipment.empty() ? 0 : player.equipment.begin()->second;
        player.abilities = {};
        std::map<std::string, std::vector<Engine::Ref<const Configs::Abilities::DeckAbilityConfig>>> byColour;
        for (const auto& [id, spell] : DataProviders::Get<DataProviders::AbilitiesDataProvider>()->DeskAbilities()) {
            byColour[spell->ImpactionType()].push_back(spell);
        }
        for (const auto& [colour, spells] : byColour) player.abilities[RandUtils::GetRandomItem(spells)] = spellGrade;
        player.equipment = {};
        std::map<
            Configs::Equipment::EquipSlotType, std::vector<Engine::Ref<const Configs::Equipment::AEquipmentConfig>>>
            bySlot;
        for (const auto& [id, item] : DataProviders::Get<DataProviders::EquipmentDataProvider>()->AllEquipment()) {
            bySlot[item->SlotType()].push_back(item);
        }
        for (const auto& [slot, items] : bySlot) player.equipment[RandUtils::GetRandomItem(items)] = itemGrade;
        return "any";
    }

    void Count(const SimulationReportInfo& report, const std::string (&names)[2]) {
        const SimulatePlayerData* players[] = {&config->player1Data, &config->player2Data};
        const Configs::SimulationPlayerInfo* infos[] = {&report.Player1Info, &report.Player2Info};
        for (int side = 0; side < 2; ++side) {
            const bool isWon = report.Winner == side;
            if (side == 0) first.Add(isWon);
            decks[names[side]].Add(isWon);
            for (const auto& [spell, grade] : players[side]->abilities) cards[spell->Id()].Add(isWon);
            for (const auto& [item, grade] : players[side]->equipment) cards[item->Id()].Add(isWon);
            mergeDamage += infos[side]->ChipDamage;
            damage += infos[side]->TotalDamage;
            healing += infos[side]->TotalHeal;
        }
        moves += report.MovesCount;
    }

    static void Print(const char* what, const Table& table) {
        if (table.size() < 2) return;
        std::vector<std::pair<std::string, Wins>> rows(table.begin(), table.end());
        std::ranges::sort(rows, std::greater(), [](const auto& row) { return row.second.Percent(); });
        std::printf("\n%-20s %8s %8s\n", what, "won", "duels");
        for (const auto& [name, wins] : rows) {
            std::printf("%-20s %6.1f %% %8d\n", name.c_str(), wins.Percent(), wins.fought);
        }
    }

    const Options options;
    const OwnFolder folder;  // gone after the program's last save
    Engine::Program program;
    Engine::Ref<SimulationConfig> config;
    int complaints = 0;

    Wins first;
    Table decks, cards;
    double moves = 0, minutes = 0, mergeDamage = 0, damage = 0, healing = 0;
};

Options Read(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = arguments[i];
        const auto next = [&] { return ++i < count ? std::atoi(arguments[i]) : 0; };
        if (word == "--arena") {
            options.arena = static_cast<std::size_t>(next());
        } else if (word == "--seed") {
            options.seed = static_cast<unsigned>(next());
        } else if (word == "--cards") {
            options.cards = true;
        } else {
            options.count = std::atoi(arguments[i]);
        }
    }
    return options;
}

}  // namespace

int main(int count, char** arguments) {
    const auto options = Read(count, arguments);
    if (options.count <= 0) {
        std::fputs(Help, stderr);
        return 2;
    }
    try {
        Duels duels(options);
        for (int i = 0; i < options.count; ++i) duels.Play();
        duels.Print();
        return duels.Complaints() > 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
