/*
 * Turns a level back into its index by a linear search, so a level listed twice gives its first
 * position.
 */
#include "game/combat/configs/HeroStatsLibrary.h"

#include <algorithm>

namespace Configs {

int HeroStatsLibrary::GetIndex(Engine::Ref<const HeroLevelConfig> level) const {
    const auto found = std::ranges::find(levels, level);
    return found == levels.end() ? -1 : static_cast<int>(found - levels.begin());
}

}  // namespace Configs
