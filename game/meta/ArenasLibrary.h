#pragma once

#include "game/meta/ArenaConfig.h"
#include "game/shared/Lists.h"

namespace Configs {

/// The arenas in the order in which players reach them. Saved records and other code refer to them by index.
class ArenasLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<ArenaConfig>>& Arenas() const { return arenas; }
    /// Returns -1 if the arena isn't in the list.
    int GetIndex(const Engine::Ref<const ArenaConfig>& arena) const { return GameUtils::IndexOf(arenas, arena); }

    /// Finds required cups that don't ascend, and cups for which an arena has no rival or no chest.
    std::string FindProblem() const;

private:
    std::vector<Engine::Ref<ArenaConfig>> arenas;

    BOOST_DESCRIBE_CLASS(ArenasLibrary, (Engine::Asset), (), (), (arenas))
};

}  // namespace Configs
