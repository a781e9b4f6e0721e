#include "game/meta/ArenaConfig.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"

#include <algorithm>
#include <ranges>

namespace Configs {

int ArenaConfig::MaxCups() const {
    if (rewardByCups.empty()) return requiredCups + 1;
    return std::ranges::max(rewardByCups | std::views::keys) - 1;
}

float ArenaConfig::GetChestDuration(const std::string& chestSkinId) const {
    if (const auto* hours = chestDurationHours.TryGet(chestSkinId)) return *hours;
    Engine::Log::Error(Engine::Format("chestDurationHours not found in {0} for `{1}`", Name(), chestSkinId));
    return 0;
}

std::string ArenaConfig::FindProblem() const {
    if (gridVariants.empty()) return "gridVariants: there is none";
    if (!std::ranges::is_sorted(rewardByCups | std::views::keys)) return "rewardByCups: the cups have to ascend";
    return {};
}

}  // namespace Configs
