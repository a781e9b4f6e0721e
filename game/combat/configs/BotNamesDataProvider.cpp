#include "game/combat/configs/BotNamesDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "game/shared/RandUtils.h"

namespace DataProviders {

Engine::Task<> BotNamesDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::BotNamesConfig>(
        "BotsLibrary/BotNamesConfig");
}

Configs::BotName BotNamesDataProvider::GetRandomEntry() const { return RandUtils::GetRandomItem(data->Enties()); }

std::vector<std::string> BotNamesDataProvider::GetShuffledNames() const {
    std::vector<std::string> names;
    for (const auto& entry : data->Enties()) names.push_back(entry.Name);
    RandUtils::Shuffle(names);
    return names;
}

}  // namespace DataProviders
