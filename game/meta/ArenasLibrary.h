#pragma once

#include "game/meta/ArenaConfig.h"
#include "game/shared/Lists.h"

namespace Configs {

/// The arenas in the order in which a player climbs them. Their places in it are what records and others know them by.
class ArenasLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<ArenaConfig>>& Arenas() const { return arenas; }
    /// -1 when it isn't there.
    int GetIndex(const Engine::Ref<const ArenaConfig>& arena) const { return GameUtils::IndexOf(arenas, arena); }

    /// Requirements that don't ascend, or cups with which players would meet nobody or win no chest.
    std::string FindProblem() const;

private:
    std::vector<Engine::Ref<ArenaConfig>> arenas;

    BOOST_DESCRIBE_CLASS(ArenasLibrary, (Engine::Asset), (), (), (arenas))
};

}  // namespace Configs
