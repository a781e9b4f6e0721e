/*
 * Loads the chest's configuration asynchronously and keeps the reference, from which the
 * controller's settings are read later.
 */
#include "game/features/defenders/DefenderChestDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

Engine::Task<> DefenderChestDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::DefenderChestConfig>(
        "DefenderChest/DefenderChestConfig");
}

}  // namespace DataProviders
