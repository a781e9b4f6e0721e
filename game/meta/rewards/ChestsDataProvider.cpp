#include "game/meta/rewards/ChestsDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

Engine::Task<> ChestsDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::Chests::ChestsLibrary>(
        "ChestsLibrary");
}

}  // namespace DataProviders
