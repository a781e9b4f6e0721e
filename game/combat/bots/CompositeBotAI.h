#pragma once

#include "game/combat/bots/IBotAI.h"

#include <functional>
#include <memory>
#include <vector>

namespace Contexts::Game {

/// Delegates each drop to one of several other AIs.
class CompositeBotAI final : public IBotAI {
public:
    using List = std::vector<std::unique_ptr<IBotAI>>;

    /// `botIndexChooser` is called for each drop and returns an index into the list.
    CompositeBotAI(List list, std::function<int()> botIndexChooser);

    std::optional<BotPush> TryGetNextPush(int pushesRemaining) override;

private:
    List list;
    std::function<int()> botIndexChooser;
};

}  // namespace Contexts::Game
