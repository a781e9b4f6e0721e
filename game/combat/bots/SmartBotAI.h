#pragma once

#include "game/battle/rules/Merging.h"
#include "game/combat/bots/BoardAwareBotAI.h"

#include <vector>

namespace Contexts::Game {

/// Simulates every possible drop on its own copy of the board and chooses the one that moves and consumes the most
/// chips. The last of several equally good drops wins.
class SmartBotAI final : public BoardAwareBotAI {
public:
    using BoardAwareBotAI::BoardAwareBotAI;
    std::optional<BotPush> Choose(const BotPerception& perception) override;

private:
    int Rate(const BotPerception& perception, const Controllers::StackInfo& stack, const CellPosition& target);
    /// Simulates the merges that start from a cell, and those that consumed layers set off. Returns their rating.
    int SimulateMerges(CellData& start, int consumingLayerCount);

    GridScheme simulatedBoard;
    Merging merging;
};

}  // namespace Contexts::Game
