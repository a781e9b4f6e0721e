#include "game/app/DataProvidersLocator.h"

#include "engine/tasks/Waits.h"
#include "game/app/FeaturesDataProvider.h"
#include "game/battle/configs/ChipsDataProvider.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/combat/configs/BotNamesDataProvider.h"
#include "game/combat/configs/HeroStatsDataProvider.h"
#include "game/features/defenders/DefenderChestDataProvider.h"
#include "game/features/offers/LobbyOffersDataProvider.h"
#include "game/features/pass/BattlePassConfig.h"
#include "game/features/quests/QuestChestConfig.h"
#include "game/features/quests/QuestsDataProvider.h"
#include "game/features/race/TreasureRaceDataProvider.h"
#include "game/meta/ArenasDataProvider.h"
#include "game/meta/CardsDataProvider.h"
#include "game/meta/EquipmentDataProvider.h"
#include "game/meta/rewards/ChestsDataProvider.h"

namespace DataProviders {

DataProvidersLocator::DataProvidersLocator() {
    members.push_back(Engine::Make<CommonDataProvider>());
    members.push_back(Engine::Make<ChestsDataProvider>());
    members.push_back(Engine::Make<ArenasDataProvider>());
    members.push_back(Engine::Make<BotNamesDataProvider>());
    members.push_back(Engine::Make<ChipsDataProvider>());
    members.push_back(Engine::Make<CardsDataProvider>());
    members.push_back(Engine::Make<AbilitiesDataProvider>());
    members.push_back(Engine::Make<EquipmentDataProvider>());
    members.push_back(Engine::Make<HeroStatsDataProvider>());
    members.push_back(Engine::Make<FeaturesDataProvider>());
    members.push_back(Engine::Make<QuestChestsDataProvider>());
    members.push_back(Engine::Make<QuestsDataProvider>());
    members.push_back(Engine::Make<DefenderChestDataProvider>());
    members.push_back(Engine::Make<Tessaril::Modules::TreasureRace::TreasureRaceDataProvider>());
    members.push_back(Engine::Make<BattlePassDataProvider>());
    members.push_back(Engine::Make<LobbyOffersDataProvider>());
}

Engine::Task<> DataProvidersLocator::InitializeAsync() {
    std::vector<Engine::AnyTask> tasks;
    for (const auto& provider : members) tasks.push_back(provider->InitializeAsync());
    co_await Engine::WhenAll(std::move(tasks));
    isInitialized = true;
}

}  // namespace DataProviders
