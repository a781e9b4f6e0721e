/*
 * Loads the list of opponent names under a fixed key and picks random entries from it;
 * `InitializeAsync` has to complete before `GetRandomEntry`, which dereferences `data`.
 */
#include "game/combat/configs/BotNamesDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "game/shared/RandUtils.h"

namespace DataProviders {

Engine::Task<> BotNamesDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::BotNamesConfig>(
        "BotsLibrary/BotNamesConfig");
}

Configs::BotName BotNamesDataProvider::GetRandomEntry() const { return RandUtils::GetRandomItem(data->Enties()); }

}  // namespace DataProviders
