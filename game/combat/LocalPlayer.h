#pragma once

#include "game/combat/Player.h"

namespace Contexts::Game {

/// The human player, who drops stacks by dragging them.
class LocalPlayer final : public Player {
public:
    void DisposeTurn() override { turnDisposables.Dispose(); }

private:
    Orvex::Core::CompositeDisposable turnDisposables;  // disposed at the end of each turn
};

}  // namespace Contexts::Game
