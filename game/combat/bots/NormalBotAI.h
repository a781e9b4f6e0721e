#pragma once

#include "game/combat/bots/SightedBotAI.h"

namespace Contexts::Game {

/// Lets as many equal chips meet as it can, but doesn't think any further. Of equally good drops the first one wins.
class NormalBotAI final : public SightedBotAI {
public:
    using SightedBotAI::SightedBotAI;
    std::optional<BotPush> Choose(const BotSight& sight) override;
};

}  // namespace Contexts::Game
