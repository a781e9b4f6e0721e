#pragma once

#include "engine/values/OrderedMap.h"
#include "game/app/DataProvidersLocator.h"
#include "game/features/race/TreasureRaceConfig.h"

namespace Tessaril::Modules::TreasureRace {

/// The maps, rivals and portraits of the races, by name. All are empty if the configuration is invalid.
class TreasureRaceDataProvider final : public Engine::Object, public ::DataProviders::IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    const Configs::TreasureRaceConfig& Config() const { return *config; }
    const auto& Maps() const { return maps; }
    const auto& Bots() const { return bots; }
    const auto& Avatars() const { return avatars; }

private:
    template <class T>
    using ByName = Engine::OrderedMap<std::string, Engine::Ref<T>>;

    Engine::Ref<const Configs::TreasureRaceConfig> config;
    ByName<Configs::MapConfig> maps;
    ByName<Configs::BotConfig> bots;
    ByName<Engine::Sprite> avatars;
};

}  // namespace Tessaril::Modules::TreasureRace
