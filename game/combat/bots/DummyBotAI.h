#pragma once

#include "game/combat/bots/IBotAI.h"

namespace Contexts::Game {

/// Never drops anything.
class DummyBotAI final : public IBotAI {
public:
    std::optional<BotPush> TryGetNextPush(int) override { return {}; }
};

}  // namespace Contexts::Game
