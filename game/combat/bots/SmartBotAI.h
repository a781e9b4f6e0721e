#pragma once

#include "game/battle/rules/Merging.h"
#include "game/combat/bots/SightedBotAI.h"

#include <vector>

namespace Contexts::Game {

/// Plays every drop to its end on a board of its own, and takes the one that moves and consumes the most chips. Of
/// equally good drops the last one wins.
class SmartBotAI final : public SightedBotAI {
public:
    using SightedBotAI::SightedBotAI;
    std::optional<BotPush> Choose(const BotSight& sight) override;

private:
    int Rate(const BotSight& sight, const Controllers::StackInfo& stack, const CellPosition& target);
    /// All that follows from one cell: its merges, and what each consumed layer uncovers, one after another.
    int Follow(CellData& start, int consumingLayerCount);

    GridScheme trial;
    Merging merging;
};

}  // namespace Contexts::Game
