#pragma once

#include "game/combat/Player.h"

namespace Contexts::Game {

/// The side of the person who plays: its drops come from dragged stacks.
class LocalPlayer final : public Player {
public:
    void DisposeTurn() override { turnDisposables.Dispose(); }

private:
    Orvex::Core::CompositeDisposable turnDisposables;  // what lives for one turn
};

}  // namespace Contexts::Game
