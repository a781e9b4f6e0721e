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

/// A strategy for choosing a bot's drops.
class IBotAI {
public:
    virtual ~IBotAI() = default;
    /// Returns the next drop, or nothing if there is none. `pushesRemaining` includes this one.
    virtual std::optional<BotPush> TryGetNextPush(int pushesRemaining) = 0;
};

}  // namespace Contexts::Game
