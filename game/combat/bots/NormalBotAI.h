#pragma once

#include "game/combat/bots/SightedBotAI.h"

namespace Contexts::Game {

/// Brings together as many equal chips as it can, without looking ahead. The first of equally good drops wins.
class NormalBotAI final : public SightedBotAI {
public:
    using SightedBotAI::SightedBotAI;
    std::optional<BotPush> Choose(const BotSight& sight) override;
};

}  // namespace Contexts::Game
