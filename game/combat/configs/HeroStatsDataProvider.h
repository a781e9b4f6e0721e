#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/combat/configs/HeroStatsLibrary.h"

namespace DataProviders {

/// The hero levels, and the portraits of all characters.
class HeroStatsDataProvider final : public Engine::Object, public IDataProvider {
public:
    using Pictures = Configs::HeroStatsLibrary::Pictures;

    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::HeroStatsLibrary> GetLibrary() const { return data; }
    /// The first level has the index 0. Returns null if there is no such level.
    Engine::Ref<const Configs::HeroLevelConfig> GetHeroLevelConfig(int index) const;

    const Pictures& Avatars() const { return data->Avatars(); }
    const Pictures& BotAvatars() const { return data->BotAvatars(); }
    const Pictures& SmallAvatars() const { return data->SmallAvatars(); }
    const Pictures& SmallBotAvatars() const { return data->SmallBotAvatars(); }
    const Pictures& LobbyAvatars() const { return data->LobbyAvatars(); }

private:
    Engine::Ref<const Configs::HeroStatsLibrary> data;
};

}  // namespace DataProviders
