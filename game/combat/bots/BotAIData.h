#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "game/combat/bots/IBotAI.h"

#include <memory>

#include <boost/describe/class.hpp>

namespace Configs {

/// Which way of choosing drops a bot has.
class BotAIData : public Engine::Asset {
public:
    /// One for each bot. Asks for the battle's controllers, so these are registered before.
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

/// Plays each drop by one of two ways, drawn anew every time.
class CompositeBotAIData final : public BotAIData {
public:
    std::unique_ptr<Contexts::Game::IBotAI> Create() const override;

private:
    int smartChance = 0;  // 0 to 100; even 0 is smart once in 101 drops
    Engine::Ref<BotAIData> normal;
    Engine::Ref<BotAIData> smart;

    BOOST_DESCRIBE_CLASS(CompositeBotAIData, (BotAIData), (), (), (smartChance, normal, smart))
};

}  // namespace Configs
