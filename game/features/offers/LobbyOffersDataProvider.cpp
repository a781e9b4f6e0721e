#include "game/features/offers/LobbyOffersDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

Engine::Task<> LobbyOffersDataProvider::InitializeAsync() {
    data = co_await Orvex::AssetManagement::DataLoader::Singleton()
               ->RequireConfigAsync<Configs::Offers::LobbyOffersConfig>("LobbyOffers");
}

}  // namespace DataProviders
