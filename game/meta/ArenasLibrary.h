#pragma once

#include "engine/assets/Asset.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/configs/StacksGeneratorData.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Configs {

/// One of the places where duels are fought.
class ArenaConfig : public Engine::Asset {
public:
    /// The hand with which both sides play there.
    Engine::Ref<const StacksGeneratorData> StacksGenerator() const { return stacksGenerator; }
    /// The boards, of which each battle gets one.
    const std::vector<Engine::Ref<GridData>>& GridVariants() const { return gridVariants; }

private:
    Engine::Ref<StacksGeneratorData> stacksGenerator;
    std::vector<Engine::Ref<GridData>> gridVariants;

    BOOST_DESCRIBE_CLASS(ArenaConfig, (Engine::Asset), (), (), (stacksGenerator, gridVariants))
};

/// The arenas in the order in which a player climbs them.
class ArenasLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<ArenaConfig>>& Arenas() const { return arenas; }

private:
    std::vector<Engine::Ref<ArenaConfig>> arenas;

    BOOST_DESCRIBE_CLASS(ArenasLibrary, (Engine::Asset), (), (), (arenas))
};

}  // namespace Configs
