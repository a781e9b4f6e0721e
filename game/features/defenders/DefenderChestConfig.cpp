/*
 * Picks the chest settings for an arena and checks the configuration, reporting the first problem
 * found as text, or an empty string if there is none.
 */
#include "game/features/defenders/DefenderChestConfig.h"

#include "engine/values/Format.h"

#include <algorithm>

namespace Configs {

const ArenaTipsInfo::ArenaChestSettings& ArenaTipsInfo::GetInfo(int curArena) const {
    // With 3 entries, arena 7 gives index 2 and arena -1 gives 0. An empty list also gives 0, and
    // `at` then throws instead of reading past the end.
    const int last = static_cast<int>(tipsByArenaIndex.size()) - 1;
    return tipsByArenaIndex.at(static_cast<std::size_t>(std::clamp(curArena, 0, std::max(last, 0))));
}

std::string DefenderChestConfig::FindProblem() const {
    const auto& arenas = chestInfo.ArenaTipsInfo.tipsByArenaIndex;
    if (arenas.empty()) return "no arena";
    for (std::size_t i = 0; i < arenas.size(); ++i) {
        const auto& arena = arenas[i];
        if (std::min({arena.TotalCoin, arena.TimeStepSec, arena.ValyeByTimeStep}) <= 0) {
            return Engine::Format("arena {0}: coins and steps have to be above 0", i);
        }
        if (arena.SmallChestsInfo.empty()) return Engine::Format("arena {0}: no small chest", i);
        // Equal keys pass. The controller takes the last chest's keys as the total, which depends
        // on this order.
        if (!std::ranges::is_sorted(arena.SmallChestsInfo, {}, &SmallChest::ReqKeys)) {
            return Engine::Format("arena {0}: the small chests are not in the order of their keys", i);
        }
    }
    return {};
}

}  // namespace Configs
