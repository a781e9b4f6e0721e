#include "game/meta/ArenasLibrary.h"

#include "engine/values/Format.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <optional>
#include <utility>

namespace Configs {
namespace {

using Ranges = std::vector<std::pair<int, int>>;

/// Returns the first number between `from` and `to` that lies in no range.
std::optional<std::int64_t> FindGap(Ranges ranges, int from, int to) {
    std::ranges::sort(ranges);
    std::int64_t uncovered = from;
    for (const auto& [first, last] : ranges) {
        if (first > uncovered) break;
        uncovered = std::max(uncovered, std::int64_t{last} + 1);
    }
    return uncovered <= to ? std::optional(uncovered) : std::nullopt;
}

}  // namespace

std::string ArenasLibrary::FindProblem() const {
    const bool hasChests = std::ranges::any_of(arenas, [](const auto& arena) { return !arena->WinChests().empty(); });
    for (std::size_t i = 0; i < arenas.size(); ++i) {
        const auto& arena = *arenas[i];
        const int from = arena.RequiredCups();
        const bool isLast = i + 1 == arenas.size();
        const int to = isLast ? std::numeric_limits<int>::max() : arenas[i + 1]->RequiredCups() - 1;
        if (to < from) return Engine::Format("{0} needs no more cups than {1}", arenas[i + 1]->Name(), arena.Name());

        Ranges bots, chests;
        for (const auto& [bot, cups] : arena.BotVariants()) bots.emplace_back(cups.x, cups.y);
        for (const auto& chest : arena.WinChests()) chests.emplace_back(chest.MinCups(), chest.MaxCups());
        if (const auto cups = FindGap(bots, from, to)) {
            return Engine::Format("{0} has no bot for {1} cups", arena.Name(), *cups);
        }
        if (const auto cups = FindGap(chests, from, to); cups && hasChests) {
            return Engine::Format("{0} has no chest for {1} cups", arena.Name(), *cups);
        }
    }
    return {};
}

}  // namespace Configs
