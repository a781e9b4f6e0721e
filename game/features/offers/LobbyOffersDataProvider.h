#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/features/offers/LobbyOffersConfig.h"

namespace DataProviders {

class LobbyOffersDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    const std::vector<Engine::Ref<Configs::Offers::LobbyOfferConfig>>& Offers() const { return data->Offers(); }

private:
    Engine::Ref<Configs::Offers::LobbyOffersConfig> data;
};

}  // namespace DataProviders
