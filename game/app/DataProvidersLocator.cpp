#include "game/app/DataProvidersLocator.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "game/app/FeaturesController.h"
#include "game/battle/configs/ChipsDataProvider.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/meta/ArenasDataProvider.h"

#include <stdexcept>

namespace DataProviders {

/// Those still to come have their places in this order: Common, Chests, Arenas, BotNames, Chips, Cards, Abilities,
/// Equipment, HeroStats, Features, QuestChests, Quests, DefenderChest, TreasureRace, BattlePass, LobbyOffers.
DataProvidersLocator::DataProvidersLocator() {
    dataProviders.push_back(Engine::Make<CommonDataProvider>());
    dataProviders.push_back(Engine::Make<ArenasDataProvider>());
    dataProviders.push_back(Engine::Make<ChipsDataProvider>());
    dataProviders.push_back(Engine::Make<FeaturesDataProvider>());
}

Engine::Task<> DataProvidersLocator::InitializeAsync() {
    std::vector<Engine::AnyTask> loaded;
    for (const auto& provider : dataProviders) loaded.push_back(provider->InitializeAsync());
    co_await Engine::WhenAll(std::move(loaded));
    isInitialized = true;
}

void DataProvidersLocator::RaiseMissing(std::string_view type) {
    throw std::runtime_error(Engine::Format("No {0} is registered", type));
}

}  // namespace DataProviders
