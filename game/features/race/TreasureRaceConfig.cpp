/*
 * Reports a configuration with which `MakeBots` would take a remainder by the size of an empty
 * list.
 */
#include "game/features/race/TreasureRaceConfig.h"

namespace Tessaril::Modules::TreasureRace::Configs {

std::string TreasureRaceConfig::FindProblem() const {
    if (playersCount > 1 && (bots.empty() || avatars.empty())) return "there are no rivals, or no portraits for them";
    return {};
}

}  // namespace Tessaril::Modules::TreasureRace::Configs
