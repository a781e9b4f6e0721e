#include "game/features/race/TreasureRaceDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "framework/core/Trace.h"
#include "game/shared/Lists.h"

namespace Tessaril::Modules::TreasureRace {

Engine::Task<> TreasureRaceDataProvider::InitializeAsync() {
    config = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::TreasureRaceConfig>(
        "TreasureRace");
    if (const auto problem = config->FindProblem(); !problem.empty()) {
        Orvex::Core::Logging::Trace::Fatal("[TreasureRace]", "There will be no races: " + problem);
        co_return;
    }
    maps = GameUtils::ToDict(config->Maps(), [](const auto& map) { return map->MapId(); });
    bots = GameUtils::ToDict(config->Bots(), [](const auto& bot) { return bot->BotId(); });
    avatars = GameUtils::ToDict(config->Avatars(), [](const auto& avatar) { return avatar->Name(); });
}

}  // namespace Tessaril::Modules::TreasureRace
