#pragma once

#include "game/combat/bots/IBotAI.h"

#include <functional>
#include <memory>
#include <vector>

namespace Contexts::Game {

/// Leaves each drop to one of several others.
class CompositeBotAI final : public IBotAI {
public:
    using List = std::vector<std::unique_ptr<IBotAI>>;

    /// `botIndexChooser` names a place in the list, anew for each drop.
    CompositeBotAI(List list, std::function<int()> botIndexChooser);

    std::optional<BotPush> TryGetNextPush(int pushesRemaining) override;

private:
    List list;
    std::function<int()> botIndexChooser;
};

}  // namespace Contexts::Game
