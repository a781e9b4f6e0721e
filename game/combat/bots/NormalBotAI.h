#pragma once

#include "game/combat/bots/SightedBotAI.h"

namespace Contexts::Game {

/// Brings together as many equal chips as possible, without looking further ahead. The first of several equally good
/// drops wins.
class NormalBotAI final : public SightedBotAI {
public:
    using SightedBotAI::SightedBotAI;
    std::optional<BotPush> Choose(const BotSight& sight) override;
};

}  // namespace Contexts::Game
