#pragma once

#include "game/battle/rules/Merging.h"
#include "game/combat/bots/SightedBotAI.h"

#include <vector>

namespace Contexts::Game {

/// Simulates every possible drop on its own copy of the board and chooses the one that moves and consumes the most
/// chips. The last of several equally good drops wins.
class SmartBotAI final : public SightedBotAI {
public:
    using SightedBotAI::SightedBotAI;
    std::optional<BotPush> Choose(const BotSight& sight) override;

private:
    int Rate(const BotSight& sight, const Controllers::StackInfo& stack, const CellPosition& target);
    /// Simulates the merges that start from a cell, and those that consumed layers set off. Returns their rating.
    int Follow(CellData& start, int consumingLayerCount);

    GridScheme trial;
    Merging merging;
};

}  // namespace Contexts::Game
