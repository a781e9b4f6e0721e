#include "game/combat/bots/BotAIData.h"

#include "game/combat/bots/DummyBotAI.h"

namespace Configs {

using Contexts::Game::DummyBotAI;
using Contexts::Game::IBotAI;

std::unique_ptr<IBotAI> DummyBotAIData::Create() const { return std::make_unique<DummyBotAI>(); }

std::unique_ptr<IBotAI> SimplestBotAIData::Create() const { return std::make_unique<DummyBotAI>(); }

std::unique_ptr<IBotAI> NormalBotAIData::Create() const { return std::make_unique<DummyBotAI>(); }

std::unique_ptr<IBotAI> SmartBotAIData::Create() const { return std::make_unique<DummyBotAI>(); }

std::unique_ptr<IBotAI> CompositeBotAIData::Create() const { return normal->Create(); }

}  // namespace Configs
