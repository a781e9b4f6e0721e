#pragma once

#include "game/combat/bots/BoardAwareBotAI.h"

namespace Contexts::Game {

/// Brings together as many equal chips as it can, without looking ahead. The first of equally good drops wins.
class NormalBotAI final : public BoardAwareBotAI {
public:
    using BoardAwareBotAI::BoardAwareBotAI;
    std::optional<BotPush> Choose(const BotPerception& perception) override;
};

}  // namespace Contexts::Game
