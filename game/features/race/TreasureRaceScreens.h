#pragma once

#include "engine/tasks/Task.h"

#include <string>

namespace Tessaril::Modules::TreasureRace {

/// What the race needs from the lobby. Each task ends when the player has seen what it shows.
class ITreasureRaceLobby {
public:
    virtual ~ITreasureRaceLobby() = default;
    /// Whether the player is still on the arena tab, and not about to enter a duel.
    virtual bool IsOnTop() const = 0;

    virtual Engine::Task<> ShowStartAsync() = 0;
    virtual Engine::Task<> ShowMapAsync(bool isFirstTime) = 0;
    /// Shows the map once more, for a moment.
    virtual Engine::Task<> ShowFinalMapAsync() = 0;
    virtual Engine::Task<> ShowEndAsync() = 0;

    // On the race's button.
    virtual Engine::Task<> AnimatePlayerPlaceChange(int place) = 0;
    virtual Engine::Task<> ShowTooltipAsync(std::string text) = 0;
};

}  // namespace Tessaril::Modules::TreasureRace
