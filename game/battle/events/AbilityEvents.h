#pragma once

#include "game/battle/PlayerType.h"

#include <string>

/// What happens to the players' spells.
namespace Contexts::Game::GameEvents {

/// Consumed chips have charged a spell; `Multiplier` tells how many times it can be cast now.
struct AbilityChipsCollectedEvent {
    Controllers::PlayerType OwnerType = Controllers::PlayerType::None;
    std::string AbilityId;
    int ChipsCount = 0;
    int Multiplier = 0;
};

}  // namespace Contexts::Game::GameEvents
