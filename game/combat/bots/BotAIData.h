#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "game/combat/bots/IBotAI.h"

#include <memory>

#include <boost/describe/class.hpp>

namespace Configs {

/// Selects the AI that chooses a bot's drops.
class BotAIData : public Engine::Asset {
public:
    /// Creates an AI for one bot. The battle's controllers must already be registered.
    virtual std::unique_ptr<Contexts::Game::IBotAI> Create() const = 0;

    BOOST_DESCRIBE_CLASS(BotAIData, (Engine::Asset), (), (), ())
};

class DummyBotAIData final : public BotAIData {
public:
    std::unique_ptr<Contexts::Game::IBotAI> Create() const override;

    BOOST_DESCRIBE_CLASS(DummyBotAIData, (BotAIData), (), (), ())
};

class SimplestBotAIData final : public BotAIData {
public:
    std::unique_ptr<Contexts::Game::IBotAI> Create() const override;

    BOOST_DESCRIBE_CLASS(SimplestBotAIData, (BotAIData), (), (), ())
};

class NormalBotAIData final : public BotAIData {
public:
    std::unique_ptr<Contexts::Game::IBotAI> Create() const override;

    BOOST_DESCRIBE_CLASS(NormalBotAIData, (BotAIData), (), (), ())
};

class SmartBotAIData final : public BotAIData {
public:
    std::unique_ptr<Contexts::Game::IBotAI> Create() const override;

    BOOST_DESCRIBE_CLASS(SmartBotAIData, (BotAIData), (), (), ())
};

/// Chooses one of two AIs at random for each drop.
class CompositeBotAIData final : public BotAIData {
public:
    std::unique_ptr<Contexts::Game::IBotAI> Create() const override;

private:
    int smartChance = 0;  // in percent; even at 0, one drop in 101 is smart
    Engine::Ref<BotAIData> normal;
    Engine::Ref<BotAIData> smart;

    BOOST_DESCRIBE_CLASS(CompositeBotAIData, (BotAIData), (), (), (smartChance, normal, smart))
};

}  // namespace Configs
