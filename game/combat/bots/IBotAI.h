#pragma once

#include "game/battle/rules/CellPosition.h"

#include <optional>

namespace Contexts::Game {

/// One drop: which stack of the hand goes onto which cell.
struct BotPush {
    int SlotIndex = -1;
    CellPosition Cell;

    bool operator==(const BotPush&) const = default;
};

/// How a bot chooses its drops.
class IBotAI {
public:
    virtual ~IBotAI() = default;
    /// None when it finds nothing to drop. `pushesRemaining` counts this one too.
    virtual std::optional<BotPush> TryGetNextPush(int pushesRemaining) = 0;
};

}  // namespace Contexts::Game
