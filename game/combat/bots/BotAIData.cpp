/*
 * Turns the AI settings of a bot into a new strategy object that the caller owns. The controllers
 * are looked up when Create runs, so an asset holds no battle state and can serve several bots.
 * The composite asset calls Create on its two inner assets and adds a random chooser.
 */
#include "game/combat/bots/BotAIData.h"

#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/board/GridController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/combat/bots/CompositeBotAI.h"
#include "game/combat/bots/DummyBotAI.h"
#include "game/combat/bots/NormalBotAI.h"
#include "game/combat/bots/SimplestBotAI.h"
#include "game/combat/bots/SmartBotAI.h"
#include "game/shared/RandUtils.h"

namespace Configs {
namespace {

using namespace Contexts::Game;
using Contexts::Game::Controllers::GridController;
using Contexts::Game::Controllers::GridSpawnController;
using Contexts::Game::Controllers::StacksGeneratorController;
using ::Controllers::Get;

// Works for an AI whose constructor takes these four arguments in this order.
template <class BotAI>
std::unique_ptr<IBotAI> CreateBoardAware() {
    return std::make_unique<BotAI>(
        Get<GridController>(), Get<GridSpawnController>(), Get<StacksGeneratorController>(),
        DataProviders::Get<DataProviders::CommonDataProvider>());
}

}  // namespace

std::unique_ptr<IBotAI> DummyBotAIData::Create() const { return std::make_unique<DummyBotAI>(); }

std::unique_ptr<IBotAI> SimplestBotAIData::Create() const {
    return std::make_unique<SimplestBotAI>(Get<GridController>(), Get<StacksGeneratorController>());
}

std::unique_ptr<IBotAI> NormalBotAIData::Create() const { return CreateBoardAware<NormalBotAI>(); }

std::unique_ptr<IBotAI> SmartBotAIData::Create() const { return CreateBoardAware<SmartBotAI>(); }

std::unique_ptr<IBotAI> CompositeBotAIData::Create() const {
    CompositeBotAI::List list;
    // The order matters: the chooser below returns 0 for normal and 1 for smart.
    list.push_back(normal->Create());
    list.push_back(smart->Create());
    // The chance is copied into the lambda, so the AI doesn't depend on this asset staying alive.
    // A chance of 30 accepts the rolls 0 to 30, which is 31 of 101 values; 100 accepts them all.
    return std::make_unique<CompositeBotAI>(
        std::move(list), [chance = smartChance] { return RandUtils::RangeInclusive(0, 100) <= chance ? 1 : 0; });
}

}  // namespace Configs
