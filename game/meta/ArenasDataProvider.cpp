#include "game/meta/ArenasDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

Engine::Task<> ArenasDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::ArenasLibrary>(
        "ArenasLibrary");
}

}  // namespace DataProviders
