/*
 * Loads the quest configuration asynchronously once and keeps it, so that later reads need no
 * waiting.
 */
#include "game/features/quests/QuestsDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

Engine::Task<> QuestsDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::Quests::QuestsConfig>(
        "Quests/QuestsConfig");
}

}  // namespace DataProviders
