#include "game/meta/ArenasDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

Engine::Task<> ArenasDataProvider::InitializeAsync() {
    const auto loader = Orvex::AssetManagement::DataLoader::Singleton();
    data = co_await loader->RequireConfigAsync<Configs::ArenasLibrary>("ArenasLibrary");
    bossArenasData = co_await loader->RequireConfigAsync<Configs::BossArenasLibrary>("BossArenasLibrary");
}

}  // namespace DataProviders
