/*
 * Loads the library of hero levels and portraits under a fixed key; `InitializeAsync` has to
 * complete before any level or portrait is requested, because those calls dereference `data`.
 */
#include "game/combat/configs/HeroStatsDataProvider.h"

#include "framework/assets/DataLoader.h"
#include "game/shared/Lists.h"

namespace DataProviders {

Engine::Task<> HeroStatsDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::HeroStatsLibrary>(
        "HeroStatsLibrary");
}

Engine::Ref<const Configs::HeroLevelConfig> HeroStatsDataProvider::GetHeroLevelConfig(int index) const {
    return GameUtils::AtIndexOrDefault(data->Levels(), index);
}

}  // namespace DataProviders
